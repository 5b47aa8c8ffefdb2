namespace Game.Cloud;

/// <summary>News: no other tables come in this run. What they list can be fetched.</summary>
public readonly record struct TablesSettled(bool HaveNewLessons);
