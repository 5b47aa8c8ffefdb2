namespace Game.Cloud;

/// <summary>One player on the week's board.</summary>
public sealed class CloudChallengeMonthData(CloudObject data) : IBoardEntry
{
    public string UserName { get; set; } = data.Text("UserName");

    /// <summary>Of that week alone.</summary>
    public int Reputation { get; set; } = data.Number("Reputation");

    public string Head { get; set; } = data.Text("Head");

    public string UserId { get; set; } = data.Text("UserId");

    int IBoardEntry.Score => Reputation;

    internal void Save(Action<bool> end)
    {
        data["Reputation"] = Reputation;
        data["UserName"] = UserName;
        data["Head"] = Head;
        data["UserId"] = UserId;
        data.Save((_, state) => end(state.ResponseSuccess));
    }
}
