namespace Game.BoardView;

/// <summary>Lends second figures to pieces that are seen in two places, at both ends of a portal.</summary>
internal sealed class Mirrors(Func<PieceFigure> make)
{
    private readonly Stack<PieceFigure> _free = [];

    public int Lent { get; private set; }

    public PieceFigure Take()
    {
        Lent++;
        return _free.TryPop(out PieceFigure? mirror) ? mirror : make();
    }

    public void GiveBack(PieceFigure mirror)
    {
        Lent--;
        mirror.Reset();
        _free.Push(mirror);
    }
}
