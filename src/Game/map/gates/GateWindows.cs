using Game.App;
using Game.Config;

namespace Game.Map;

/// <summary>A gate's window comes up when the player touches or reaches it.</summary>
internal static class GateWindows
{
    extension(Gate gate)
    {
        /// <summary>Opens the one that fits the player's stars.</summary>
        public void PopUp()
        {
            GlobalVars.CurBlockerIndex = CapsConfig.Blockers.IndexOf(gate.Data);
            GlobalVars.CurStageNum = gate.Data.Stage;
            LoginState.Instance.PopUpWindow(Gate.Stars < gate.Data.UnLockStar ? Windows.Get<UIBlocker>() : Windows.Get<UIBlockComplete>());
        }
    }
}
