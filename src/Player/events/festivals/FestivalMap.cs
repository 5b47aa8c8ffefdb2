namespace Game.Events;

/// <summary>One page of a festival's map, from its first stage to its last.</summary>
public sealed record FestivalMap(int startLevel, int endLevel);
