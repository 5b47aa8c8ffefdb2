/*
 * Shows the messages of the inbox as rows and keeps the button above them in step with their
 * states. Show takes a whole new array each time. Presses in a row come back through OnRead and
 * OnIgnore, and do nothing until the owner has set those.
 */
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Cloud;

namespace Game.Social;

/// <summary>The look of the inbox.</summary>
internal sealed class InboxView
{
    private const float WideStep = 125;

    private readonly RowList<MessageRow> _list;
    private readonly Button _oneKeyBtn;

    public InboxView(Node tab)
    {
        _list = FriendLists.Below(tab, node => new MessageRow(node, this), WideStep);
        _oneKeyBtn = tab.Find<Button>("OneKeyBtn")!;
    }

    /// <summary>Is also told where the button was.</summary>
    public Action<CloudMessageData, Node>? OnRead { get; set; }

    public Action<CloudMessageData>? OnIgnore { get; set; }

    public MessageEntry[] Entries { get; private set; } = [];

    public void Show(MessageEntry[] entries)
    {
        Entries = entries;
        _oneKeyBtn.Node.Active = entries.Length > 0;
        // One waiting entry is enough to grey the button, while Done greys it only when all
        // entries are done.
        _oneKeyBtn.Grey = entries.All(entry => entry.State == RowState.Done) || entries.Any(entry => entry.State == RowState.Waiting);
        _list.Show(entries, static (row, entry) => row.Show(entry));
    }

    public void Rewind() => _list.Rewind();
}
