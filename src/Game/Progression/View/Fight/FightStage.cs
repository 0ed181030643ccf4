using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.Game.Progression;

/// <summary>Moves the player's cat aside and the rival to the table, and both back.</summary>
internal sealed class FightStage(SceneObject seat, SceneObject plate, SceneObject rival, SceneObject rivalSeat, SceneObject rivalPlate)
{
    private const float c_seatHeight = 1364;
    private const float c_seatHeightInFight = 1354;
    private const float c_plateHeight = 1488;
    private const float c_middle = 540;
    private const float c_left = 276;
    private const float c_right = 804;
    private const float c_outside = 1430;
    private const float c_hopHeight = 1.1f;

    /// <summary>0 is the player's cat alone in the middle, 1 the cat at its place in a fight.</summary>
    public void MakeRoom(float way)
    {
        var x = float.Lerp(c_middle, c_left, way);
        Place(seat, x, float.Lerp(c_seatHeight, c_seatHeightInFight, way), new Vector2(float.Lerp(0.955f, 0.8f, way)));
        Place(plate, x, c_plateHeight, new Vector2(float.Lerp(0.8f, 0.72f, way)));
    }

    /// <summary>0 is outside, 1 at the table.</summary>
    public void BringRival(float way)
    {
        var x = float.Lerp(c_outside, c_right, way);
        Place(rivalSeat, x, c_seatHeightInFight, new Vector2(-0.8f, 0.8f));
        rivalSeat.Transform.LocalPosition += new Vector2(0, c_hopHeight * MathF.Sin(Math.Clamp(way, 0, 1) * MathF.PI));
        Place(rivalPlate, x, c_plateHeight, new Vector2(0.86f));
    }

    public void WakeRival()
    {
        // Deactivate first, so that `OnEnable` serves the rival a new plate even straight after another fight.
        rival.SetActive(false);
        rival.SetActive(true);
    }

    public void SendRivalHome() => rival.SetActive(false);

    /// <summary>The player's cat alone in the middle, whatever went on before.</summary>
    public void Clear()
    {
        SendRivalHome();
        MakeRoom(0);
    }

    private static void Place(SceneObject thing, float x, float y, Vector2 scale)
    {
        thing.Transform.LocalPosition = Places.At(x, y);
        thing.Transform.LocalScale = scale;
    }
}
