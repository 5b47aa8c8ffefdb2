using Game.Board;

namespace Game.BoardView;

/// <summary>Shows a player who has been thinking for a while a move that can be made, again and again.</summary>
public sealed class PieceHints(GameBlockArea view) : BoardShow(view)
{
    private const int ShowHelpTimeInterval = 3000;
    private const int ShowHelpAnimDuration = 2000;
    private const string HelpClip = "Help";

    private readonly List<Position> _saveHelpBlocks = [];
    private int _lastHelpTime;

    /// <summary>No hint is shown, as while the player aims with an item. One that is due comes right afterwards.</summary>
    public bool Held { get; set; }

    /// <summary>The player has done something: the hint stops, and waits its time anew.</summary>
    public void ClearHelpPoint()
    {
        _lastHelpTime = Now;
        foreach (Position cell in _saveHelpBlocks)
        {
            if (View.Pieces.At(cell) is { } block && block.IsPlaying(HelpClip))
            {
                block.StopAnim();
            }
        }
    }

    public void ShowHelpAnim()
    {
        _lastHelpTime = Now;
        foreach (Position cell in _saveHelpBlocks)
        {
            if (View.Pieces.At(cell) is { } block)
            {
                block.EnableAndPlayAnim(HelpClip);
                block.Glint(delay: 160);
            }
        }
    }

    public override void HintFound(IReadOnlyList<Position> cells)
    {
        _lastHelpTime = Now;
        _saveHelpBlocks.Clear();
        for (int i = 0; i < cells.Count; i++)
        {
            _saveHelpBlocks.Add(cells[i]);
        }
    }

    public override void HintCleared()
    {
        ClearHelpPoint();
        _saveHelpBlocks.Clear();
    }

    public override void Tick()
    {
        if (!Held && _saveHelpBlocks.Count > 0 && View.Game!.IsTurnOver && Now > _lastHelpTime + ShowHelpTimeInterval + ShowHelpAnimDuration)
        {
            ShowHelpAnim();
        }
    }

    public override void Clear() => _saveHelpBlocks.Clear();

    public override void NameContent(ContentNames names) => names.Clips.Add(HelpClip);
}
