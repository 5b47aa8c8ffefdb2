/*
 * Runs the part of the add-friend window that deals with numbers. Add checks for room, then for a
 * name, then the typed number, and only then sends the request. The button stays unusable from
 * sending until End, which both answers reach.
 */
using System.Globalization;
using Engine.Ui;
using Game.App;
using Game.Cloud;

namespace Game.Social;

/// <summary>Shows the player's own number, and sends a request to the one that is typed in.</summary>
internal sealed class NumberForm
{
    /// <summary>
    /// The lowest number that is sent; anything below is refused.
    /// </summary>
    private const int FirstNumber = 10001;

    private readonly Label _userId;
    private readonly TextInput _numberIdTxt;
    private readonly Button _addBtn;

    public NumberForm(UIWindow window)
    {
        _userId = window.GetChildComponent<Label>("UserID");
        _numberIdTxt = window.GetChildComponent<TextInput>("NumberIdTxt");
        _addBtn = window.AddButtonClick("AddBtn", Add);
    }

    private static CloudGameUser Me => CloudGameUser.Current;

    public void RefreshAddFriend()
    {
        _userId.Text = Me.NumberId.ToString(CultureInfo.InvariantCulture);
        _numberIdTxt.Value = "";
    }

    public void Focus() => _numberIdTxt.Focus();

    private void Add()
    {
        if (!Me.HasRoomForFriend)
        {
            FriendNotices.Toast("AddFriendFull");
        }
        else if (!FriendNotices.AskForName())
        {
            bool isNumber = int.TryParse(_numberIdTxt.Value, CultureInfo.InvariantCulture, out int number);
            // Text that is no number, or too large for an int, leaves 0 in number and so gets
            // AddFriendMsg4. The own number is tested first, and isNumber keeps that 0 from being
            // taken for it.
            string? refusal = isNumber && number == Me.NumberId ? "AddFriendSelf" : number < FirstNumber ? "AddFriendMsg4" : null;
            FriendNotices.Toast(refusal ?? "AddFriendMsg1");
            if (refusal is not null)
            {
                // The typed text stays, so that the player can correct it.
                Focus();
                return;
            }

            SetWaiting(true);
            CloudStore.Instance!.SendAddGameFriendRequest(number, areFriends => End(areFriends ? "AddFriendNow" : "AddFriendMsg2"), _ => End("AddFriendMsg3"));
        }
    }

    /// <summary>
    /// Clears the field after a failure too, and frees the button for another try. The map is
    /// refreshed because the answer may have made a friend.
    /// </summary>
    private void End(string key)
    {
        _numberIdTxt.Value = "";
        SetWaiting(false);
        FriendNotices.Toast(key);
        FriendNotices.RefreshMap();
    }

    private void SetWaiting(bool waits) => _addBtn.SetUsable(!waits);
}
