namespace Backend;

/// <summary>
/// Inboxes, friends, likes, backups and used codes. Another player's take only messages from the caller, one friend
/// record that names the caller, and one like more. Its owner has to read all of it at each login, so there are limits.
/// </summary>
internal sealed class ShareData(World world, Caller caller) : Bucket(Name, world, caller)
{
    public const string Name = "GameUserShareData";

    public const string FriendKey = "Value5";

    private const int MostMessagesOfOneSender = 100;

    /// <summary>Characters. The largest that a game writes holds the scores of all stages.</summary>
    private const int LargestForOthers = 8 << 10;

    private const string SenderKey = "Value4", LikesKey = "Value1", CodeKey = "Value1", MarkKey = "Mark";

    private enum DataType : long
    {
        Message = 1,
        Friend = 2,
        UsedCode = 3,
        Backup = 4,
        Likes = 6,
    }

    public IEnumerable<JsonObject> FriendsOf(string owner) => Records(owner, DataType.Friend);

    public override JsonObject Create(JsonObject sent)
    {
        string owner = sent.Owner();
        if (owner == "" || Caller.Owns(sent))
        {
            return IsUsedAlready(sent) ? throw Refusal.Exists() : base.Create(sent);
        }

        return TypeOf(sent) switch
        {
            _ when World.AccountOf(owner) is null => throw Refusal.Forbidden(),
            _ when IsTooLarge(sent) => throw Refusal.TooLarge(),
            DataType.Message when IsFromCaller(sent) => AddMessage(sent, owner),
            DataType.Friend when NamesCaller(sent) => FriendsOf(owner).FirstOrDefault(NamesCaller) ?? Add(sent, owner),
            DataType.Likes => Like(LikesOf(owner), sent),
            _ => throw Refusal.Forbidden(),
        };
    }

    public override JsonObject Replace(string id, JsonObject sent) => Get(id) switch
    {
        var old when Caller.Owns(old) => WriteOver(old, sent),
        _ when IsTooLarge(sent) => throw Refusal.TooLarge(),
        var old when NamesCaller(old) && NamesCaller(sent) => WriteOver(old, sent),
        var old when TypeOf(old) == DataType.Likes => Like(old, sent),
        _ => throw Refusal.Forbidden(),
    };

    protected override bool MayRead(JsonObject record) => Caller.Owns(record) || TypeOf(record) is not (DataType.UsedCode or DataType.Backup);

    private static bool IsTooLarge(JsonObject sent) => sent.ToJsonString().Length > LargestForOthers;

    private static DataType? TypeOf(JsonObject record) => (DataType?)record.Whole(nameof(DataType));

    private IEnumerable<JsonObject> Records(string owner, DataType type) => World.Objects.OwnedBy(Name, owner).Where(record => TypeOf(record) == type);

    private JsonObject LikesOf(string owner) =>
        Records(owner, DataType.Likes).FirstOrDefault() ?? Add(new JsonObject { [nameof(DataType)] = (long)DataType.Likes }, owner);

    /// <summary>Two saves on one account must not both be paid for a code.</summary>
    private bool IsUsedAlready(JsonObject sent) =>
        TypeOf(sent) == DataType.UsedCode && Records(Caller.Id, DataType.UsedCode).Any(used => used.Text(CodeKey) == sent.Text(CodeKey));

    /// <summary>One that is there already, by its mark, is sent again because its answer was lost.</summary>
    private JsonObject AddMessage(JsonObject sent, string owner)
    {
        JsonObject[] waiting = [.. Records(owner, DataType.Message).Where(IsFromCaller)];
        string? mark = sent.Text(MarkKey);
        return (string.IsNullOrEmpty(mark) ? null : waiting.FirstOrDefault(message => message.Text(MarkKey) == mark))
            ?? (waiting.Length < MostMessagesOfOneSender ? Add(sent, owner) : throw Refusal.Forbidden());
    }

    private bool IsFromCaller(JsonObject message) => message.Text(SenderKey) == Caller.Id;

    private bool NamesCaller(JsonObject record) => TypeOf(record) == DataType.Friend && record.Text(FriendKey) == Caller.Id;

    /// <summary>
    /// The caller raised the count last seen, and others may have liked since: that is one like more as well. A like
    /// that bears the mark of the caller's last one is that one again.
    /// </summary>
    private JsonObject Like(JsonObject record, JsonObject sent)
    {
        if (sent.Text(MarkKey) is { Length: > 0 } mark)
        {
            if (record.Text(MarkKey + Caller.Id) == mark)
            {
                return record;
            }

            record[MarkKey + Caller.Id] = mark;
        }

        long likes = (record.Whole(LikesKey) ?? 0) + 1;
        record[LikesKey] = sent.Whole(LikesKey) is > 0 and long asked && asked <= likes ? likes : throw Refusal.Forbidden();
        return WriteOver(record, record);
    }
}
