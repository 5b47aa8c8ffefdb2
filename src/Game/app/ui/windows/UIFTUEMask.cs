namespace Game.App;

/// <summary>Keeps all fingers and the back key away, until the lesson that is about to speak of a window can be seen.</summary>
public sealed class UIFTUEMask : UIWindow
{
    public override BackKey BackKey => BackKey.Dead;
}
