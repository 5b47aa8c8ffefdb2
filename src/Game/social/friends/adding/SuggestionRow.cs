/*
 * Draws one suggestion and reports a tap on its button by index. The constructor looks up the
 * parts and wires the button once; Show may then be called again for another player.
 */
using Engine.Scenes;
using Engine.Ui;

namespace Game.Social;

/// <summary>A suggested player, with the button that sends a request.</summary>
internal sealed class SuggestionRow
{
    private readonly PlayerPlate _player;
    private readonly RowOutcome _outcome;
    private readonly Label _rank;
    private readonly Node _heartBtn;
    /// <summary>
    /// Read at the time of the tap, so it names the player last shown. It counts from 0, the label
    /// from 1.
    /// </summary>
    private int _index;

    public SuggestionRow(Node row, Action<int> onAddFriend)
    {
        _player = new PlayerPlate(row);
        _outcome = new RowOutcome(row);
        _rank = row.Find<Label>("Rank")!;
        _heartBtn = row.Find("HeartBtn")!;
        _heartBtn.Get<Button>()!.OnClick = () => onAddFriend(_index);
    }

    public void Show(int index, PlayerCard card, RowState state)
    {
        _index = index;
        _player.Show(card);
        _outcome.Show(card.UserId, state);
        _rank.Write($"{index + 1}.");
        _heartBtn.Active = state == RowState.Open;
    }
}
