/*
 * Holds the board's delayed work as plain entries and runs each once the board's clock has passed
 * its time. Add either acts at once or appends; ProcessDelayProcessGrid runs what is due and
 * closes the gaps; both go through Act, which hands the work to the rule group it belongs to.
 * CopyFrom and AddTo carry the queue into a copied board and into its hash.
 */
namespace Game.Board;

/// <summary>
/// What the board has still to do, in the order in which it was put in. A delay of exactly 0 acts inside
/// the call; any other in a later tick, however short it is.
/// </summary>
internal sealed class DueQueue(GameArea area)
{
    private readonly List<DelayProceedGrid> _entries = [];

    public bool IsEmpty => _entries.Count == 0;

    public void Add(DueRule rule, int delay, Position cell, LogicBlock? block = null, int value = 0)
    {
        // The piece's Life is noted now, so that LivingBlock can later tell whether the object
        // still stands for the same piece.
        var entry = new DelayProceedGrid(rule, area.CurTime + delay, cell, block, block?.Life ?? 0, value);
        if (delay == 0)
        {
            // Never enters the list, so IsEmpty and Has don't see it.
            Act(entry);
            return;
        }

        _entries.Add(entry);
    }

    public bool Has(DueRule rule)
    {
        foreach (DelayProceedGrid entry in _entries)
        {
            if (entry.rule == rule)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Runs what is due. What that adds waits for a later tick.</summary>
    public void ProcessDelayProcessGrid()
    {
        // Acting may append entries. They lie beyond this count, so the loop doesn't reach them
        // and RemoveRange leaves them in. With 5 entries, 2 of them due and 1 added, kept ends at
        // 3 and RemoveRange(3, 2) leaves the 3 waiting and the new one.
        int count = _entries.Count;
        int kept = 0;
        for (int i = 0; i < count; i++)
        {
            DelayProceedGrid entry = _entries[i];
            // Strictly less: an entry added at 1000 with a delay of 20 still waits when the clock
            // shows 1020, and acts in the first tick after that.
            if (entry.startTime < area.CurTime)
            {
                Act(entry);
            }
            else
            {
                _entries[kept++] = entry;
            }
        }

        _entries.RemoveRange(kept, count - kept);
    }

    public void CopyFrom(DueQueue other)
    {
        _entries.Clear();
        foreach (DelayProceedGrid entry in other._entries)
        {
            // The entry must point to this board's own piece, so the pieces have to be copied
            // before the queue.
            _entries.Add(entry with { block = area.Mine(entry.block) });
        }
    }

    public void AddTo(ref BoardHash hash)
    {
        // The hash depends on order, as does the order of acting among entries due in the same
        // tick.
        foreach (DelayProceedGrid entry in _entries)
        {
            hash.Add((int)entry.rule);
            hash.Add(entry.startTime);
            hash.Add(entry.cell.ToInt());
            hash.Add(entry.value);
        }
    }

    /// <summary>Does what is due, after which something may fall or the turn may end.</summary>
    private void Act(DelayProceedGrid due)
    {
        // Comes before the switch so that it holds for rules without any work of their own too:
        // their entries serve by having waited here and by this request.
        area.Settling.Request();
        switch (due.rule)
        {
            case DueRule.ProcessCell:
                area.Eating.ProcessEatChanges(due.cell, due.LivingBlock);
                break;
            case DueRule.RemoveBigGrid:
                area.BigGrids.RemoveBigGrid(due.cell);
                break;
            case DueRule.FlyBombLands:
                area.FlyBombs.Land(due.cell, (TSpecialBlock)due.value);
                break;
            case DueRule.VirusInfectEnd:
                area.Viruses.OnVirusInfectEnd();
                break;
            case DueRule.VirusFissionEnd or DueRule.JetBlockEnd:
                break;
            case DueRule.FlamesRisen:
                area.Flames.OnFlamesRisen();
                break;
            case DueRule.HammerFission:
                area.Viruses.VirusFission();
                break;
            case DueRule.ColorItemEats:
                area.Boosters.EatColored(due.LivingBlock);
                break;
            case DueRule.StepRewardLands:
                area.BonusPhase.LandStepReward(due.LivingBlock, due.value);
                break;
            case DueRule.FireStepRewards:
                area.BonusPhase.FireStepRewards();
                break;
            default:
                throw new InvalidOperationException($"Nothing is known of {due.rule}.");
        }
    }
}
