using Game.Config;

namespace Game.App;

/// <summary>How often the player is shown an advertisement unasked.</summary>
public static partial class GlobalVars
{
    /// <summary>Advertisements come closer together the further a player has come.</summary>
    public static void RefreshADInterval()
    {
        const int FirstStage = 61;
        const int LastStage = 120;
        int configured = ServerFlag.Instance.GetIntFlag("InsertAdSpace", CapsConfig.Instance.ShowFullScreenADInterval);
        ShowFullScreenADInterval = GameEnviroment.Instance switch
        {
            { OpenAdNetworkCloud: true } => 5,
            { CurSkin: SkinName.Wrenmarsh } => configured,
            _ when CurStageNum < FirstStage => configured,
            _ => Math.Max(LastStage - CurStageNum, 0) * configured / (LastStage - FirstStage + 1),
        };
    }
}
