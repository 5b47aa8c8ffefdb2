namespace Tools.Years;

/// <summary>The machine goes off within a tick. Whoever lets a life pass decides what becomes of it.</summary>
internal sealed class PowerCut : Exception;
