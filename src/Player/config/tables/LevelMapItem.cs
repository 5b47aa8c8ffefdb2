namespace Game.Config;

/// <summary>Which file a stage is, and how many steps it gets on top of the file's.</summary>
public sealed record LevelMapItem(string fileName, int stepChange);
