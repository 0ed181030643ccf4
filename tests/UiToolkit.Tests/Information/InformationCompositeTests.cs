/*
 * Checks which views a composite reaches when it is given a value. A composite finds the views on
 * its own object and on those below it, but stops where another composite of the same type begins.
 */
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit.Tests;

public sealed class InformationCompositeTests : StageFixture
{
    [Fact]
    public void ShowsItsDataInItsOwnViewsOnly()
    {
        var outer = Add<Numbers>();
        var own = Below(outer.Object).Add<NumberView>();
        // An inactive view still has to receive 1, so it is up to date when it is switched on.
        own.Object.SetActive(false);
        var inner = Below(outer.Object).Add<Numbers>();
        var innerOnes = (inner.Object.Add<NumberView>(), Below(inner.Object).Add<NumberView>());
        // A composite of another type draws no border, so this view belongs to the outer one.
        var others = Below(outer.Object).Add<OtherNumbers>().Object.Add<NumberView>();

        outer.Show(1);
        inner.Show(2);
        Assert.Equal((1, 2, 2, 1), (own.Value, innerOnes.Item1.Value, innerOnes.Item2.Value, others.Value));

        static SceneObject Below(SceneObject parent) => new("part", parent);
    }

    private sealed class Numbers : AInformationComposite<int>;

    private sealed class OtherNumbers : AInformationComposite<int>;

    private sealed class NumberView : Component, IInformationView<int>
    {
        public int Value { get; private set; }

        public void Show(int value) => Value = value;
    }
}
