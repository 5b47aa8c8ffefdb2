namespace Game.App;

/// <summary>Cameras and sounds follow what is set elsewhere.</summary>
internal sealed class ScreenFeature : Feature
{
    public override void Listen() => News.Listen<GlobalNews>(ScreenGlobals.Follow);
}
