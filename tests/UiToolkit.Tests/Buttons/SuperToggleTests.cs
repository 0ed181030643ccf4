/*
 * Tests toggles that share a group, in which one stays on unless AllowSwitchOff is set. Toggle
 * makes a member whose changes are written to m_raised. Raised returns what was written and
 * empties the list, so each assertion covers only what happened since the last call.
 */
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit.Tests;

public sealed class SuperToggleTests : StageFixture
{
    private readonly List<string> m_raised = [];
    private readonly SuperToggleGroup m_group;

    public SuperToggleTests() => m_group = Add<SuperToggleGroup>("group");

    [Fact]
    public void OneOfAGroupIsAlwaysOn()
    {
        var (a, b) = (Toggle("a"), Toggle("b"));
        Step();
        // Nobody was turned on, so the group chose its first toggle.
        Assert.Equal("a True", Raised());

        // The only toggle that is on can't be turned off; its listeners hear True again.
        a.IsOn = false;
        Assert.Equal("a True", Raised());
        b.IsOn = true;
        // The old one is reported off before the new one is reported on.
        Assert.Equal("a False, b True", Raised());
        b.IsOn = true;
        Assert.Equal("", Raised());
        // Silence covers the whole group: b goes off without an event too.
        a.SetIsOnWithoutNotify(true);
        Assert.Equal((true, false, ""), (a.IsOn, b.IsOn, Raised()));

        // This works even though switching off is not allowed, and leaves that setting alone.
        m_group.SetAllTogglesOff();
        Assert.Equal((false, false, "a False"), (a.IsOn, m_group.AllowSwitchOff, Raised()));
        m_group.AllowSwitchOff = true;
        b.OnSubmit();
        b.OnSubmit();
        Assert.Equal("b True, b False", Raised());
    }

    [Fact]
    public void HiddenTogglesDoNotCount()
    {
        var (a, b) = (Toggle("a"), Toggle("b"));
        Step();
        // A hidden toggle leaves the group but keeps its value, so b can come on beside it.
        a.Object.SetActive(false);
        Assert.Equal([b], m_group.RegisteredToggles);
        Assert.True(a.IsOn);
        b.IsOn = true;
        // On its return a is still on, and it wins over b.
        a.Object.SetActive(true);
        Assert.Equal((true, false), (a.IsOn, b.IsOn));

        Raised();
        // With a gone, the group turns on the toggle that is left.
        a.Object.DestroyNow();
        Assert.Equal("b True", Raised());
        Assert.StartsWith(
            "Toggle stranger is not part of ToggleGroup group",
            Assert.Throws<ArgumentException>(() => m_group.NotifyToggleOn(Add<SuperToggle>("stranger"))).Message);
    }

    [Fact]
    public void NobodyHearsOfTogglesThatGoWithTheirScreen()
    {
        Toggle("a");
        Toggle("b");
        Step();
        Raised();
        // The members go together with the group, so none is turned on in place of another.
        m_group.Object.DestroyNow();
        Assert.Equal("", Raised());
    }

    [Fact]
    public void PressingItWithTheMouseTurnsItAfterTheClick()
    {
        var toggle = Toggle("a");
        toggle.Object.Add<HitArea>();
        m_group.AllowSwitchOff = true;
        toggle.Clicked += () => m_raised.Add($"click {toggle.IsOn}");
        Step();
        Press(PointerButton.Right);
        Press(PointerButton.Left);
        // The click handler still sees the old value, and the right button has done nothing.
        Assert.Equal("click False, a True", Raised());
        toggle.Interactable = false;
        Press(PointerButton.Left);
        Assert.Equal("", Raised());

        void Press(PointerButton button)
        {
            // Press and release arrive within one frame.
            Stage.Input.Feed(new WindowEvent(WindowEventKind.PointerDown) { Button = button });
            Stage.Input.Feed(new WindowEvent(WindowEventKind.PointerUp) { Button = button });
            Step();
        }
    }

    private SuperToggle Toggle(string name)
    {
        var toggle = new SceneObject(name, m_group.Object).Add<SuperToggle>();
        toggle.Group = m_group;
        toggle.OnValueChanged += isOn => m_raised.Add($"{name} {isOn}");
        return toggle;
    }

    private string Raised()
    {
        var raised = string.Join(", ", m_raised);
        m_raised.Clear();
        return raised;
    }
}
