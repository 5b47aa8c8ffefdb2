namespace Backend;

/// <summary>Registers players, lets them in, and shows, changes and clears their accounts.</summary>
internal sealed class AccountDesk(World world)
{
    /// <summary>A key of the game's: 1 once an account is named after an id of the social network.</summary>
    public const string IsConnected = "NewSocialUser";

    private const string Name = "loginName", Password = "password", DisplayName = "displayName", Level = "AvailabeStage";

    /// <summary>Under which a player has connected. They may be called otherwise in the game, and older accounts don't have it.</summary>
    private const string SocialName = "SocialName";

    /// <summary>A key of the game's, and its value once a player has chosen another name there.</summary>
    private const string UserType = "UserType";
    private const int NameChanged = 1;

    /// <summary>Counts how often clients have written an account. An update that names an older one has missed something.</summary>
    private const string Revision = "revision";

    private const long NumbersBeforeTheFirst = 10000;

    /// <summary>Clients send their whole record back, but these keys aren't theirs to write.</summary>
    private static readonly HashSet<string> Reserved = [Name, Password, Revision, .. Dialect.All.SelectMany(dialect => new[] { dialect.IdKey, dialect.NumberKey })];

    public JsonObject Register(JsonObject sent)
    {
        string password = sent.NeededText(Password);
        string name = Free(sent.NeededText(Name));
        var account = new Account(NumbersBeforeTheFirst + world.Facts.Next("accounts"), name, Secrets.HashPassword(password), []);
        account.Data.Take(GameKeys(sent));
        world.Accounts.Save(account);
        return ShowOwn(account);
    }

    public JsonObject LogIn(JsonObject sent)
    {
        if (world.Accounts.FindByName(sent.NeededText(Name)) is not { } account || !Secrets.IsPassword(sent.NeededText(Password), account.PasswordHash))
        {
            throw Refusal.Stranger();
        }

        string token = Secrets.NewToken();
        world.Accounts.AddToken(account, token);
        return new JsonObject { ["token"] = token, ["user"] = ShowOwn(account) };
    }

    /// <summary>
    /// What a social name leads to, with all that is told of it. Its own id comes first, then whoever has the same name but for
    /// its <see cref="Spelling"/>; of several, who is furthest. Who isn't connected can't be found.
    /// </summary>
    public JsonObject FindConnected(JsonObject sent)
    {
        string id = sent.NeededText(Name);
        string name = sent.NeededText(SocialName);
        string plain = Spelling.Plain(name);
        List<Account> connected = world.Accounts.Connected();
        Account found = connected.Find(account => account.Name == id)
            ?? connected.Where(account => Spelling.Plain(SocialNameOf(account)) == plain).MaxBy(LevelOf)
            ?? throw Refusal.NotFound();
        var told = new JsonObject { [Name] = found.Name, [SocialName] = found.Name == id ? name : SocialNameOf(found), [Level] = LevelOf(found) };
        return world.Dialect.Name(told, found.Number);
    }

    public Caller Identify(string? token) =>
        token is not null && world.Accounts.FindByToken(token) is { } account
            ? new Caller(world.Dialect.IdOf(account.Number), account)
            : throw Refusal.Stranger();

    public JsonObject Show(Caller caller, string userId) =>
        userId == caller.Id ? ShowOwn(caller.Account)
        : world.AccountOf(userId) is { } other ? ShowOther(other)
        : world.MadeUp.Profile(userId) ?? throw Refusal.NotFound();

    public JsonObject Update(Caller caller, JsonObject sent)
    {
        Account account = caller.Account;
        if (sent.Whole(Revision) is { } known && known != world.Facts.Current(CounterOf(account)))
        {
            throw Refusal.Outdated();
        }

        if (sent.Text(Name) is { Length: > 0 } name && name != account.Name)
        {
            account = account with { Name = Free(name) };
        }

        Challenge.DropOutdatedResult(sent, account);
        account.Data.Take(GameKeys(sent));
        SaveNext(account);
        return ShowOwn(account);
    }

    /// <summary>Leaves an account as empty as a new one, under its old names and number.</summary>
    public JsonObject Clear(Caller caller, JsonObject given)
    {
        caller.MustBe(given.NeededText("userid"));
        DeleteObjects(caller);
        Account cleared = caller.Account with { Data = [] };
        cleared.Data.Take(caller.Account.Data.Where(entry => entry.Key is DisplayName or SocialName or IsConnected));
        SaveNext(cleared);
        return [];
    }

    public void Delete(Caller caller)
    {
        DeleteObjects(caller);
        world.Accounts.Delete(caller.Account);
    }

    private static IEnumerable<KeyValuePair<string, JsonNode?>> GameKeys(JsonObject sent) => sent.Where(entry => !Reserved.Contains(entry.Key));

    /// <summary>An older account has only the one in the game. If its player has changed that, others might bear it too, and would get in.</summary>
    private static string SocialNameOf(Account account) =>
        account.Data.Text(SocialName) ?? (account.Data.Whole(UserType) == NameChanged ? null : account.Data.Text(DisplayName)) ?? "";

    private static long LevelOf(Account account) => account.Data.Whole(Level) ?? 0;

    private static string CounterOf(Account account) => $"{Revision} of {account.Number}";

    private string Free(string name) => world.Accounts.FindByName(name) is null ? name : throw Refusal.Exists();

    private void DeleteObjects(Caller caller)
    {
        new Friendships(world, caller).EndAll();
        foreach (string bucket in world.Objects.BucketsWithObjectsOf(caller.Id).Where(SharedBuckets.GoesWithItsOwner))
        {
            world.Objects.DeleteOwnedBy(bucket, caller.Id);
        }
    }

    private void SaveNext(Account account)
    {
        world.Accounts.Save(account);
        world.Facts.Next(CounterOf(account));
    }

    private JsonObject ShowOther(Account account) => world.Dialect.Name(account.Data.Copy(), account.Number);

    private JsonObject ShowOwn(Account account)
    {
        JsonObject record = ShowOther(account);
        record[Name] = account.Name;
        record[Revision] = world.Facts.Current(CounterOf(account));
        return record;
    }
}
