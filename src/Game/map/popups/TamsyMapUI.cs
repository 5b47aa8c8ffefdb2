namespace Game.Map;

/// <summary>Where an edition would announce things on the map in its own way.</summary>
public sealed class TamsyMapUI : MapUI;
