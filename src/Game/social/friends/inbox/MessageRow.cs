/*
 * Fills one inbox row from an entry and passes its two buttons on to the view. The click handlers
 * are set once, in the constructor, and read the message field when pressed, so they act on
 * whatever entry was shown last. Show must therefore overwrite all that depends on the entry.
 */
using Engine.Scenes;
using Engine.Ui;
using Game.Cloud;

namespace Game.Social;

/// <summary>Who wants what, with a button for yes and one for no.</summary>
internal sealed class MessageRow
{
    private readonly PlayerPlate _sender;
    private readonly RowOutcome _outcome;
    private readonly Label _content;
    private readonly Label _word;
    private readonly Node _heart;
    private readonly Node _buttons;
    private CloudMessageData _message = null!;

    public MessageRow(Node row, InboxView view)
    {
        _sender = new PlayerPlate(row);
        _outcome = new RowOutcome(row);
        _content = row.Find<Label>("Content")!;
        _word = row.Find<Label>("Btn1/Label")!;
        _heart = row.Find("Btn1/Sprite")!;
        _buttons = row.Find("Buttons")!;
        row.Find<Button>("Btn1")!.OnClick = () => view.OnRead?.Invoke(_message, _buttons);
        row.Find<Button>("Btn2")!.OnClick = () => view.OnIgnore?.Invoke(_message);
    }

    public void Show(MessageEntry entry)
    {
        _message = entry.Message;
        _sender.Show(entry.Sender);
        // The message is the subject by which the outcome knows that this row has just gone from
        // unfinished to done.
        _outcome.Show(entry.Message, entry.State);
        _buttons.Active = entry.State == RowState.Open;
        _heart.Active = entry.IsHeart;
        _word.Key = entry.ButtonKey;
        // Data of "12,2" give riddle 12 and the key UIRiddleName3; "12,4" or "12" give no box and
        // end in the general text.
        if (entry.Type != KiiMsgType.AskReduceRiddleTime)
        {
            _content.Key = entry.ContentKey;
        }
        else if (entry.Box is (int riddle, string nameKey))
        {
            _content.SetKey(entry.ContentKey, riddle, _content.Scene.Services.Texts.Get(nameKey));
        }
        else
        {
            _content.Key = "MessageAnyRiddle";
        }
    }
}
