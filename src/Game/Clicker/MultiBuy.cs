using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>How many levels one press buys: 1, 10, 50 or as many as there is money for.</summary>
public sealed class MultiBuy
{
    public const double Max = -1;

    private static readonly double[] s_options = [1, 10, 50, Max];

    private int m_multiBuyIndex;

    public double GetMultiBuyValue() => s_options[m_multiBuyIndex];

    public void IncrementMultiBuy()
    {
        if (FeatureUnlockManager.IsFeatureUnlocked(FeatureID.MultibuyFull))
            m_multiBuyIndex = (m_multiBuyIndex + 1) % s_options.Length;
        else
            m_multiBuyIndex = m_multiBuyIndex == 0 ? s_options.Length - 1 : 0;
        App.UIEventManager.MultiBuyChanged(GetMultiBuyValue());
    }
}
