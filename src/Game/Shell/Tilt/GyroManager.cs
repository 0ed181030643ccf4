using System.Collections;
using CrumbClub.Engine;
using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

/// <summary>Simulates a device that tilts slowly, for effects of light. It runs only while something listens.</summary>
public sealed class GyroManager : SingletonInstance<GyroManager>
{
    private const float c_noiseSpeed = 0.5f;
    private const float c_distance = 0.5f;

    private float m_fakeGyroX;
    private float m_held;
    private Sequence? m_updateGyro;

    public static bool IsSomethingListeningToGyro => App.GameEventManager.IsPhoneRotationFollowed;

    /// <summary>To be called after each change of who follows the tilt.</summary>
    public void UpdateGyroToggle()
    {
        if (IsSomethingListeningToGyro && m_updateGyro is not { IsRunning: true })
            m_updateGyro = StartSequence(UpdateGyro());
    }

    private IEnumerator UpdateGyro()
    {
        while (IsSomethingListeningToGyro)
        {
            var seconds = Stage.Time.Delta;
            if (!Stage.Pace.Holds(ref m_held, ref seconds))
            {
                m_fakeGyroX += seconds * c_noiseSpeed;
                App.GameEventManager.PhoneRotation(PerlinNoise.At(0, m_fakeGyroX), PerlinNoise.At(0, m_fakeGyroX + c_distance));
            }

            yield return null;
        }
    }
}
