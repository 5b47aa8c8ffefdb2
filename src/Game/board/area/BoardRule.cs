namespace Game.Board;

/// <summary>
/// A group of rules over one board. What has to last from call to call lives in <see cref="GameArea"/>, so that
/// a copied board is complete; a rule keeps scratch memory at most.
/// </summary>
internal abstract class BoardRule(GameArea area)
{
    protected GameArea Area { get; } = area;

    protected StageData Playing => Area.Playing;

    protected BoardSettings Settings => Area.Settings;

    protected IBoardListener Listener => Area.Listener;
}
