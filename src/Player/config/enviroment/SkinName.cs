namespace Game.Config;

/// <summary>The editions of the game. What makes each of them stands in content/Editions.</summary>
public enum SkinName
{
    Marbletwist,
    Tinselbay,
    Velvetrune,
    Larkspire,
    Dunmere,
    Brambleton,
    Quiverleaf,
    Hollowmint,
    Gorsefield,
    Otterwell,
    Ambergrove,
    Driftcastle,
    Wrenmarsh,
    Copperwick,
    Ravenlight,
    Cinderholt,
    Max,
}
