using System.Collections;
using CrumbClub.Engine;

namespace CrumbClub.Game.Interface;

public sealed class WheelSpinnerTests : ScreenTest
{
    [Fact]
    public void ComesToRestWithThePrizeBelowThePointer()
    {
        var wheel = WheelSpinner.Create(Canvas, 540, 900, 1.12f);
        for (var i = 0; i < WheelSpinner.SegmentCount; i++)
            Kit.Label(wheel.Segments[i], 0, 0, 157, 157, TextLook.White(62, KitColours.OnWorld)).Text = $"x{i + 1}";
        wheel.SetStartingValue(0);
        foreach (var (segment, isFirst) in new[] { (4, true), (4, false), (1, false), (6, false) })
        {
            var runner = wheel.Object.Add<Runner>();
            runner.Run(wheel.Spin(segment, isFirst));
            Assert.True(wheel.IsSpinning);
            Studio.Game.Play(0.9);
            Assert.True(wheel.IsSpinning);
            // A press on the wheel shortens the wait.
            Studio.Click(540, 800);
            Studio.Game.Play(1.2);
            Assert.False(wheel.IsSpinning);
            var place = wheel.Segments[segment - 1].Transform.Position;
            Assert.Equal((0, true), (MathF.Round(place.X), place.Y > wheel.Transform.Position.Y + 150));
        }
        Studio.Photograph("Wheel");
    }

    private sealed class Runner : Component
    {
        public void Run(IEnumerator sequence) => StartSequence(sequence);
    }
}
