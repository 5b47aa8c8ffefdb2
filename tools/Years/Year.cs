using Foundation;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Events;
using Game.Map;
using Game.Social;

namespace Tools.Years;

/// <summary>
/// A year of one player, drawn from a seed: when they come and for how long, what they do, when the power fails, how wrong
/// their clocks are and where they travel. Some have a second machine for the same account, some share theirs with somebody,
/// and some have a neighbour with one of their own. After each deed the books must balance.
/// </summary>
internal sealed class Year : IDisposable
{
    private const int Days = 365;

    /// <summary>Of a visit that ends by a power cut, in ticks.</summary>
    private const int LongestLife = 600;

    private const int MostLostAnswers = 5;

    private static readonly string[] Household = ["Robin", "Kim"];

    /// <summary>Hours ahead of UTC.</summary>
    private static readonly double[] Places = [-10, -5, 0, 1, 5.5, 9, 13];

    private readonly Dictionary<Machine, Books> _books = [];
    private readonly Dictionary<string, Account> _accounts = [];
    private readonly HashSet<(Machine, FestivalType)> _festivals = [];
    private readonly List<Deed> _habits;
    private readonly int _deedsOfVisit;
    private readonly bool _hasWrongClocks;
    private readonly bool _travels;
    private readonly bool _sharesMachines;
    private readonly Machine _home;
    private readonly Machine? _second;
    private readonly Machine? _neighbour;

    /// <summary>How far the clock is from the truth.</summary>
    private TimeSpan _wrong;
    private TimeSpan _passed;
    private int _visits;
    private int _kills;
    private int _quietVisits;

    /// <summary>The power fails as soon as the player gets something, when a fault would hurt most.</summary>
    private bool _failsAtGift;

    /// <summary>The program ends with it.</summary>
    private bool _hasLoggedOut;

    /// <summary>How far somebody is who has done nothing yet.</summary>
    private long[]? _newcomer;

    private Year(int seed)
    {
        Chance = new Random(seed);
        _hasWrongClocks = Chance.Next(2) == 0;
        _travels = Chance.Next(2) == 0;
        _deedsOfVisit = Chance.Next(2, 25);
        bool isBuyer = Chance.Next(2) == 0;
        _habits = [.. Deeds.All.Where(deed => isBuyer || !deed.IsForMoney)];
        bool isOnline = Chance.Next(3) > 0;
        Life = new Life(isOnline);
        _home = Life.Machine;
        _second = isOnline && Chance.Next(2) == 0 ? Life.NewMachine() : null;
        _neighbour = isOnline && Chance.Next(2) == 0 ? Life.NewMachine() : null;
        _sharesMachines = isOnline && Chance.Next(2) == 0;
        Life.TickEnded += EndTick;
        Log.Written += Note;
    }

    public Life Life { get; }

    public Random Chance { get; }

    /// <summary>The id of whoever lives next door; empty for who has never met anybody.</summary>
    public string Neighbour => (Life.Machine == _neighbour ? _home : _neighbour)?.UserId ?? "";

    private static bool IsConnected => SocialLoginManager.State == SocialLoginState.Success && CloudStore.IsLoggedIn;

    /// <summary>Of whoever is logged in. Who isn't has none that lasts.</summary>
    private Account Current =>
        !CloudStore.IsLoggedIn ? new Account()
        : _accounts.TryGetValue(CloudGameUser.Current.UserId!, out Account? account) ? account
        : _accounts[CloudGameUser.Current.UserId!] = new Account();

    private Books Own => _books.TryGetValue(Life.Machine, out Books? own) ? own : _books[Life.Machine] = new Books();

    public static YearReport Live(int seed)
    {
        using var year = new Year(seed);
        string? complaint = null;
        try
        {
            year.Live();
        }
        catch (Exception fault)
        {
            complaint = fault is InvalidDataException ? fault.Message : fault.ToString();
        }

        var granted = year._books.Values.SelectMany(static books => books.Granted).GroupBy(static entry => entry.Key).ToDictionary(static same => same.Key, static same => same.Sum(static entry => entry.Value));
        return new YearReport(seed, year._visits, year._kills, LocalUser.Current.FinishedStageCount, granted, complaint);
    }

    private void Live()
    {
        while (_passed.TotalDays < Days)
        {
            _visits++;
            bool isKilled = !Survives(Visit);
            TimeSpan away = Away();
            if (isKilled)
            {
                _kills++;
                SeeAccount();
                Own.Die();
                Life.Die(away + SetClock());
            }
            else
            {
                Life.Leave(away + SetClock());
                if (_hasLoggedOut)
                {
                    Own.LogOut(_newcomer!);
                }
            }

            Travel();

            _passed += away;
        }
    }

    public void Dispose()
    {
        Log.Written -= Note;
        Life.Dispose();
    }

    /// <summary>Of a stage that is won.</summary>
    public int DrawStars() => Chance.Next(1, 4);

    public T Pick<T>(IReadOnlyList<T> of) => of[Chance.Next(of.Count)];

    public void Watch(Action paid)
    {
        GlobalVars.Ads!.ShowVideo(paid, "Years");
        Life.Videos.End();
    }

    public void Write(KiiMsgType message) => CloudStore.Instance!.UploadGameMessage(Neighbour, message);

    public void ReadMessage()
    {
        if (CloudGameUser.Current.Messages is [_, ..] inbox)
        {
            Pick(inbox).Read();
        }
    }

    /// <summary>The account hears all before it leaves the machine.</summary>
    public void LogOut()
    {
        if (IsConnected)
        {
            TellAccount(SocialLoginManager.Instance.LogOut);
        }
    }

    /// <summary>Some of the next requests get lost, or their answers do, or come late.</summary>
    public void LoseAnswers()
    {
        for (int left = Chance.Next(1, MostLostAnswers + 1); left > 0; left--)
        {
            CloudOrders.Order(Pick(Enum.GetValues<CloudAnswer>()));
        }
    }

    /// <summary>Summer time begins or ends while the game runs.</summary>
    public void ChangeClocks()
    {
        Life.Machine.HasSummerTime = !Life.Machine.HasSummerTime;
        Life.Zone += TimeSpan.FromHours(Life.Machine.HasSummerTime ? 1 : -1);
    }

    private static bool Survives(Action visit)
    {
        try
        {
            visit();
            return true;
        }
        catch (PowerCut)
        {
            return false;
        }
    }

    private void Visit()
    {
        bool isQuiet = _quietVisits > 0;
        Machine on = isQuiet ? Life.Machine : ChooseMachine();
        _failsAtGift = !isQuiet && Chance.Next(6) == 0;
        Life.TicksToLive = !isQuiet && Chance.Next(6) == 0 ? Chance.Next(LongestLife) : null;
        _hasLoggedOut = false;
        on.Store.IsSilent = !isQuiet && Chance.Next(6) == 0;
        Life.Come(on, () =>
        {
            News.Listen<SocialNews>(news => _hasLoggedOut |= news == SocialNews.LoggedOut);
            if (!isQuiet && Chance.Next(6) == 0)
            {
                LoseAnswers();
            }
        });
        GlobalVars.Seed = new MyRandom(Chance.Next());
        Life.PassUntil(static () => CloudLoginManager.Instance!.CurrLoginState != KiiLoginState.Logining && CloudTransport.Instance!.Pending == 0, CloudTransport.TimeOutTicks * (MostLostAnswers + 1));
        Outings.LookAtBoards();
        Life.Pass(ticks: 1);
        CheckAccount();
        Check("coming");
        CheckSeasons();
        if (isQuiet)
        {
            BeQuiet();
            return;
        }

        if ((_second is not null || _sharesMachines) && Life.Machine != _neighbour && SocialLoginManager.CanConnect && Chance.Next(4) > 0)
        {
            Connect();
        }

        for (int left = Chance.Next(_deedsOfVisit); left > 0 && !_hasLoggedOut; left--)
        {
            Do(PickDeed());
        }

        TellAccount();
        _quietVisits = Chance.Next(30) == 0 ? 3 : 0;
    }

    private void Connect()
    {
        Life.Network.Player = _sharesMachines ? Pick(Household) : Household[0];
        GlobalVars.GiveFacebookGold = ConnectionGold.FromTitle;
        SocialLoginManager.Instance.Login();
        Life.PassUntil(static () => SocialLoginManager.State is SocialLoginState.Success or SocialLoginState.Failed);
        CheckAccount();
        Check("connecting");
    }

    private Machine ChooseMachine() => Chance.Next(5) switch
    {
        0 => _second ?? _home,
        1 => _neighbour ?? _home,
        _ => _home,
    };

    /// <summary>The player only looks in. By the third time nothing may be waited for any more.</summary>
    private void BeQuiet()
    {
        if (--_quietVisits == 0 && Waits.FindEndless(Life.Store) is { } endless)
        {
            Complain($"{endless} never comes");
        }
    }

    private Deed PickDeed()
    {
        int at = Chance.Next(_habits.Sum(static deed => deed.Weight));
        return _habits.First(deed => (at -= deed.Weight) < 0);
    }

    private void Do(Deed deed)
    {
        deed.Do(this);
        if (_hasLoggedOut)
        {
            return;
        }

        Outings.LookAtBoards();
        Life.Pass(Chance.Next(1, 5));
        Check($"who {deed.Name}");
    }

    private void Check(string after)
    {
        _newcomer ??= Standing.Now;
        if ((Life.Errors.FirstOrDefault() ?? Own.FindFault()) is { } fault)
        {
            Complain($"after {after}: {fault}");
        }

        SeeAccount();
    }

    /// <summary>Each festival opens at least for one visit in its season.</summary>
    private void CheckSeasons()
    {
        foreach (FestivalActivity festival in (FestivalActivity[])[FestivalManager.Instance!.halloweenActivity!, FestivalManager.Instance.christmasActivity!])
        {
            bool isDue = _wrong == TimeSpan.Zero && festival.Config.season.Holds(GlobalVars.TimeNow) && Journey.Newest >= festival.Config.openLevel;
            if (festival.IsActive)
            {
                _festivals.Add((Life.Machine, festival.Type));
            }
            else if (isDue && !_festivals.Contains((Life.Machine, festival.Type)))
            {
                Complain($"{festival.Type} doesn't open");
            }
        }
    }

    /// <summary>Whoever plays now has their own progress, all of it and none of another's.</summary>
    private void CheckAccount()
    {
        Life.Machine.UserId = CloudGameUser.Current.UserId ?? "";
        if (Current.FindFault(Own) is { } fault)
        {
            Complain(fault);
        }

        if (IsConnected && LocalUser.Current.DisplayName != SocialLoginManager.NickName)
        {
            Complain($"{SocialLoginManager.NickName} plays as {LocalUser.Current.DisplayName}");
        }
    }

    private void SeeAccount()
    {
        if (GlobalVars.InitFinished && CloudStore.IsLoggedIn)
        {
            Current.See(Standing.Now);
        }
    }

    /// <summary>All that this machine has, for the next one to log in.</summary>
    private void TellAccount(Action? told = null)
    {
        if (CloudStore.IsLoggedIn && Life.PassUntil(static () => CloudTransport.Instance!.Pending == 0))
        {
            CloudLoginManager.Instance!.UploadUserData(Current.Tell(Own) + told);
            Life.PassUntil(() => _hasLoggedOut || CloudTransport.Instance!.Pending == 0);
        }
    }

    private TimeSpan Away() => _quietVisits > 0 ? Waits.Patience : TimeSpan.FromHours(Chance.Next(10) switch
    {
        0 => 24 * Chance.Next(2, 12),
        < 4 => Chance.NextDouble() * 3,
        _ => 3 + (Chance.NextDouble() * 30),
    });

    /// <summary>Now and then the clock is set wrong, and right again.</summary>
    /// <returns>By how much it leaps now.</returns>
    private TimeSpan SetClock()
    {
        if (!_hasWrongClocks || _quietVisits > 0 || Chance.Next(8) > 0)
        {
            return TimeSpan.Zero;
        }

        TimeSpan before = _wrong;
        _wrong = before == TimeSpan.Zero ? TimeSpan.FromHours(Pick([1, 30, 24 * 20, 24 * 400]) * (Chance.NextDouble() - 0.5) * 2) : TimeSpan.Zero;
        return _wrong - before;
    }

    /// <summary>Now and then the player takes the machine along.</summary>
    private void Travel()
    {
        if (_travels && _quietVisits == 0 && Chance.Next(8) == 0)
        {
            Life.Machine.HasSummerTime = false;
            Life.Zone = TimeSpan.FromHours(Pick(Places));
        }
    }

    private void EndTick() => Own.EndTick();

    private void Note(LogEntry entry)
    {
        Own.Note(entry);
        if (_failsAtGift && entry.Event == "grant")
        {
            _failsAtGift = false;
            Life.TicksToLive = Chance.Next(3);
        }
    }

    /// <exception cref="InvalidDataException">Always.</exception>
    private void Complain(string what) => throw new InvalidDataException($"{GlobalVars.TimeNow:s} {what}");
}
