using Game.Config;

namespace Game.Play;

/// <summary>The test that gives fewer steps to who wins with many left, and gives them back for each loss.</summary>
internal static class PurchaseTest
{
    private const int FewestSteps = -5;
    private const int EasyWin = 3;
    private const int VeryEasyWin = 6;

    public static void CountWin(int stepsLeft, bool playedOn)
    {
        if (!playedOn && stepsLeft >= EasyWin)
        {
            Set(Math.Max(FewestSteps, LocalUser.Current.IAPTest_StepChange - (stepsLeft >= VeryEasyWin ? 2 : 1)));
        }
    }

    public static void CountLoss()
    {
        if (LocalUser.Current.IAPTest_StepChange < 0)
        {
            Set(LocalUser.Current.IAPTest_StepChange + 1);
        }
    }

    private static void Set(int change)
    {
        if (GameEnviroment.Instance.ABTestIncreaseIAP)
        {
            LocalUser.Current.IAPTest_StepChange = change;
        }
    }
}
