namespace Game.Cloud;

/// <summary>The two kinds of server. They serve the same paths, but name some things differently.</summary>
public enum CloudServerType
{
    None,
    Kii,
    Norvanta,
}
