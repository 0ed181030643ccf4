using System.Numerics;

namespace CrumbClub.Engine.Tests;

public sealed class ScrollViewTests : CanvasFixture
{
    private readonly ScrollView m_scroll;
    private readonly RectTransform m_content;
    private readonly List<float> m_values = [];

    public ScrollViewTests()
    {
        var view = Box("list", Root, 0, 0, 400, 500);
        m_content = new SceneObject("content", view).Rect;
        m_content.AnchorMin = new Vector2(0, 1);
        m_content.AnchorMax = Vector2.One;
        m_content.Pivot = new Vector2(0.5f, 1);
        m_content.SizeDelta = new Vector2(0, 1500);
        m_scroll = view.Add<ScrollView>();
        m_scroll.Content = m_content;
        m_scroll.ValueChanged += value => m_values.Add(value.Y);
        Step();
    }

    [Fact]
    public void PositionsCountFromTheTop()
    {
        Assert.Equal(1, m_scroll.VerticalNormalisedPosition);
        m_scroll.VerticalNormalisedPosition = 0.25f;
        Assert.Equal(750, m_content.AnchoredPosition.Y);
        Step(3);
        Assert.Equal([1, 0.25f], m_values);
        m_content.SizeDelta = new Vector2(0, 300);
        Step(20);
        Assert.Equal(1, m_scroll.VerticalNormalisedPosition);
        Assert.Equal(0, m_content.AnchoredPosition.Y, 0.01f);
    }

    [Fact]
    public void ADraggedContentGlidesOnAndComesToRest()
    {
        Point(WindowEventKind.PointerDown, 0, -100);
        for (var i = 1; i <= 10; i++)
            Point(WindowEventKind.PointerMoved, 0, -100 + i * 20);
        Assert.Equal(180, m_content.AnchoredPosition.Y, 0.01f);
        Point(WindowEventKind.PointerUp, 0, 100);
        Assert.InRange(m_scroll.Velocity.Y, 300, 700);
        Step(300);
        Assert.InRange(m_content.AnchoredPosition.Y, 300, 800);
        Assert.Equal(Vector2.Zero, m_scroll.Velocity);
    }

    [Fact]
    public void ASecondFingerDoesNotMakeItJump()
    {
        Point(WindowEventKind.PointerDown, 0, -200, pointer: 1);
        Point(WindowEventKind.PointerMoved, 0, -100, pointer: 1);
        Point(WindowEventKind.PointerDown, 0, 200, pointer: 2);
        Point(WindowEventKind.PointerMoved, 0, 220, pointer: 2);
        Point(WindowEventKind.PointerMoved, 0, -90, pointer: 1);
        Assert.Equal(10, m_content.AnchoredPosition.Y, 0.01f);
        Point(WindowEventKind.PointerUp, 0, 220, pointer: 2);
        Point(WindowEventKind.PointerMoved, 0, -80, pointer: 1);
        Assert.Equal(20, m_content.AnchoredPosition.Y, 0.01f);
    }

    [Fact]
    public void PutSomewhereWhileItGlidesItStaysThere()
    {
        m_scroll.Velocity = new Vector2(0, 2000);
        Step();
        m_scroll.VerticalNormalisedPosition = 1;
        Step(20);
        Assert.Equal(0, m_content.AnchoredPosition.Y, 0.01f);
    }

    [Fact]
    public void PulledBeyondItsEdgeItResistsAndSwingsBack()
    {
        Point(WindowEventKind.PointerDown, 0, 100);
        Point(WindowEventKind.PointerMoved, 0, 80);
        Point(WindowEventKind.PointerMoved, 0, -220);
        Assert.InRange(m_content.AnchoredPosition.Y, -200, -50);
        Point(WindowEventKind.PointerUp, 0, -220);
        Step(40);
        Assert.Equal(0, m_content.AnchoredPosition.Y, 0.01f);

        m_scroll.IsElastic = false;
        m_scroll.Velocity = new Vector2(0, 100_000);
        Step(20);
        Assert.Equal(1000, m_content.AnchoredPosition.Y, 0.01f);
    }

    [Fact]
    public void TheWheelMovesItWithinItsEdges()
    {
        void Turn(float steps) => Stage.Input.Feed(
            new WindowEvent(WindowEventKind.Wheel) { Amount = new Vector2(0, steps) });

        Turn(-1);
        Step(60);
        Assert.Equal(m_scroll.WheelStep, m_content.AnchoredPosition.Y, 0.1f);
        Turn(5);
        Step(60);
        Assert.Equal(0, m_content.AnchoredPosition.Y, 0.1f);

        Press(Key.PageDown);
        Step(60);
        Assert.Equal(ScrollKeys.Page * m_scroll.WheelStep, m_content.AnchoredPosition.Y, 0.1f);
    }
}
