/*
 * Keeps the boards in the order in which they were added and passes refreshes and ticks on to
 * them. Each path that can open or close a board ends in a new choice of the pulse.
 */
namespace Game.IngameUi;

/// <summary>All boards of features. Of those with something to collect only the first pulses, so that one thing calls at a time.</summary>
internal sealed class HudBoards
{
    private readonly List<HudBoard> _all = [];

    public IReadOnlyList<HudBoard> All => _all;

    public void Add(params ReadOnlySpan<HudBoard> boards) => _all.AddRange(boards);

    public T Get<T>()
        where T : HudBoard => _all.OfType<T>().First();

    public void Refresh()
    {
        _all.ForEach(static board => board.Refresh());
        ChoosePulse();
    }

    public void Refresh<T>()
        where T : HudBoard
    {
        Get<T>().Refresh();
        ChoosePulse();
    }

    public void Update()
    {
        bool changed = false;
        foreach (HudBoard board in _all)
        {
            // A board may refresh itself within its update, so its state is compared before and
            // after.
            bool was = board.IsOpen;
            board.Update();
            changed |= was != board.IsOpen;
        }

        if (changed)
        {
            ChoosePulse();
        }
    }

    private void ChoosePulse()
    {
        // A board that calls beats an earlier one that only reminds. If neither is found, all
        // pulses stop.
        HudBoard? first = _all.Find(static board => board.Calls) ?? _all.Find(static board => board.IsOpen && board.Reminds);
        _all.ForEach(board => board.Pulse(board == first));
    }
}
