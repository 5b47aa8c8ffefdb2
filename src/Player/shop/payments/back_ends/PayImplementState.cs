namespace Game.Shop;

/// <summary>How far a back end has come with starting its store.</summary>
public enum PayImplementState
{
    None,
    Initing,
    InitSuccess,
    InitFailue,
}
