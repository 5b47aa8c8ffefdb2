namespace Game.App;

public enum EffectState
{
    Showing,
    ShowOver,
    HideOver,
    Delay,
    Idle,
    Hiding,
}
