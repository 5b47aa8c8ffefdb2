namespace Game.IngameUi;

/// <summary>Where a tutorial is shown. The numbers stand in the save.</summary>
public enum FtueType
{
    Game,
    Map,
}
