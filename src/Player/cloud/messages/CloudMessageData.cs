namespace Game.Cloud;

/// <summary>A message in the inbox of its owner.</summary>
public sealed class CloudMessageData : CloudObject
{
    public CloudMessageData() => this[ShareBucket.TypeKey] = (int)ShareDataType.Message;

    public KiiMsgType MsgType
    {
        get => (KiiMsgType)this.Number("Value1");
        set => this["Value1"] = (int)value;
    }

    public string MsgData
    {
        get => this.Text("Value2");
        set => this["Value2"] = value;
    }

    /// <summary>The sender's, like the next two.</summary>
    public string DisplayName
    {
        get => this.Text("Value3");
        set => this["Value3"] = value;
    }

    public string FromUserId
    {
        get => this.Text("Value4");
        set => this["Value4"] = value;
    }

    public string HeadUrl
    {
        get => this.Text("Value5");
        set => this["Value5"] = value;
    }

    /// <summary>It is being read or has been. A failure makes it unread again.</summary>
    public bool IsRead { get; private set; }

    /// <summary>It has had its effect, and has left the inbox.</summary>
    public bool IsFinished { get; private set; }

    /// <summary>The answers to requests for help are for the game to deal with, and not for the player.</summary>
    public bool IsListed => MsgType is not (KiiMsgType.AgreeUnLockHelp or KiiMsgType.SendReduceRiddleTime);

    /// <summary>Takes the heart, sends the answer or accepts the friend. The day's limits are the caller's to keep.</summary>
    /// <param name="onSuccess">At once for a heart. Never for a message that asks nothing and gives nothing.</param>
    /// <param name="onError">Nothing has changed. Also for one that is read already.</param>
    public void Read(Action? onSuccess = null, Action? onError = null)
    {
        if (IsRead)
        {
            onError?.Invoke();
            return;
        }

        IsRead = true;
        bool hasEffect = MessageEffects.Apply(this, succeeded =>
        {
            IsRead = IsFinished = succeeded;
            if (succeeded)
            {
                Dismiss();
            }

            (succeeded ? onSuccess : onError)?.Invoke();
        });
        if (!hasEffect)
        {
            Dismiss();
        }
    }

    /// <summary>Takes it out of the inbox for good.</summary>
    public void Dismiss()
    {
        IsRead = true;
        CloudGameUser.Current.Messages.Remove(this);
        new SettledMessages(Owner).Add(this);
    }
}
