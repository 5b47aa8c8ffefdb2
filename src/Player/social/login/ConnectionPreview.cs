using Game.Cloud;

namespace Game.Social;

/// <summary>Asks the cloud what a name will open, while the player still types it. Only an answer for the name as it stands counts.</summary>
public sealed class ConnectionPreview
{
    private string _id = "";
    private string _name = "";

    /// <summary>One request at a time: a slow cloud isn't to work through every letter before it gets to the login.</summary>
    private bool _isAsking;

    private CloudGameUser? _account;
    private bool _isNew;

    /// <summary>The account's own id, however its name was typed.</summary>
    public string Id => _account?.Account ?? _id;

    /// <summary>As the account spells it.</summary>
    public string Name => _account?.SocialName ?? _name;

    /// <summary>There is nothing to wait for any more, be it that no answer could be had.</summary>
    public bool IsOver { get; private set; }

    /// <summary>None without an answer.</summary>
    public ConnectionTarget? Target => _account is null && !_isNew
        ? null
        : new ConnectionTarget(_account?.SocialName, Math.Max(_account?.AvailabeStage ?? 1, 1), ConnectionGold.DueFor(_account?.UserId), LeavesFriends);

    private bool LeavesFriends =>
        _account is not null && CloudGameUser.Current is { IsConnected: false, Friends.Count: > 0 } guest && guest.UserId != _account.UserId;

    /// <param name="id">Of whoever spells the name just like this.</param>
    /// <param name="name">Empty while there is none.</param>
    public void Look(string id, string name)
    {
        if (name != _name)
        {
            (_id, _name, _account, _isNew, IsOver) = (id, name, null, false, name.Length == 0);
            Ask();
        }
    }

    private void Ask()
    {
        if (IsOver || _isAsking)
        {
            return;
        }

        _isAsking = true;
        string asked = _name;
        var account = new CloudGameUser();
        account.LoadBySocialName(_id, asked, (_, state) =>
        {
            _isAsking = false;
            if (asked == _name)
            {
                IsOver = true;
                _isNew = state.ResponseCode == CloudRequestState.NotFound;
                _account = state.ResponseSuccess ? account : null;
            }

            Ask();
        });
    }
}
