namespace Game.App;

/// <summary>A field of <see cref="GlobalVars"/> was set, also to what it was.</summary>
public enum GlobalNews
{
    Flow,
    UseSFX,
    UseMusic,
}
