namespace Tools.Stages;

/// <summary>The rows in which stages stand. All but the map give their name to their files.</summary>
internal enum Series
{
    Map,
    Riddle,
    Halloween,
    Christmas,
}
