using Game.App;
using Game.Config;
using Game.Shop;

namespace Game.Events;

/// <summary>What losses cost in a festival, in place of hearts. It grows back with time, and can be had for coins or a video.</summary>
public sealed class FestivalEnergy(string festivalName, int maxEnergyCount, int energyInterval, int energyPrice)
{
    private static readonly TimeSpan freeEnergyInterval = TimeSpan.FromMinutes(25);

    private readonly string _countKey = $"Key_Energy_Count{festivalName}";
    private readonly string _changeKey = $"Key_Energy_Change_Time{festivalName}";
    private readonly string _freeKey = $"Key_Get_Free_Energy_Time{festivalName}";

    /// <summary>After each addition, also one to energy that was full.</summary>
    public event Action? onAddEneryg;

    public int Price => energyPrice;

    public int EnergyCount
    {
        get;
        private set => DB.SetInt(_countKey, field = Math.Clamp(value, 0, maxEnergyCount));
    }

    public bool IsFull => EnergyCount == maxEnergyCount;

    /// <summary>Since when the next unit has been growing.</summary>
    public DateTime LastChangeTime
    {
        get;
        private set => DB.SetDate(_changeKey, field = value);
    }

    public DateTime LastFreeEnergyTime => DB.GetDate(_freeKey);

    /// <summary>Reads the save, and adds what has grown while the game was closed.</summary>
    public void LoadEnergy()
    {
        DateTime now = SteadyClock.UtcNow;
        DateTime changed = DB.GetDate(_changeKey, now);
        EnergyCount = DB.GetInt(_countKey, maxEnergyCount);
        LastChangeTime = changed < now ? changed : now;
        RefreshEnergy();
    }

    public void AddEnergy(int count)
    {
        EnergyCount += Math.Min(count, maxEnergyCount);
        onAddEneryg?.Invoke();
    }

    /// <summary>What is left of a period carries over to the next unit.</summary>
    public void RefreshEnergy()
    {
        double seconds = (SteadyClock.UtcNow - LastChangeTime).TotalSeconds;
        if (IsFull || seconds <= energyInterval)
        {
            return;
        }

        long units = (long)seconds / energyInterval;
        LastChangeTime = LastChangeTime.AddSeconds(units * energyInterval);
        AddEnergy((int)Math.Min(units, maxEnergyCount));
    }

    public bool UseEnergy()
    {
        if (EnergyCount == 0)
        {
            return false;
        }

        if (IsFull)
        {
            LastChangeTime = SteadyClock.UtcNow;
        }

        EnergyCount--;
        return true;
    }

    /// <summary>One unit for coins. False for who hasn't enough.</summary>
    public bool Buy()
    {
        if (!Ledger.Spend(RewardValue.Coins(energyPrice), festivalName))
        {
            return false;
        }

        AddEnergy(1);
        return true;
    }

    /// <summary>One unit for a video that was watched.</summary>
    public void TakeFree()
    {
        DB.SetDate(_freeKey, SteadyClock.UtcNow);
        AddEnergy(1);
    }

    public bool CanGetFreeEnergy() => GetFreeCountDown() < TimeSpan.Zero;

    /// <summary>Below zero once a free unit can be had.</summary>
    public TimeSpan GetFreeCountDown() => freeEnergyInterval - (SteadyClock.UtcNow - LastFreeEnergyTime);

    /// <summary>Until the next unit; zero when it is full.</summary>
    public TimeSpan GetEnergyCountDown() => IsFull ? TimeSpan.Zero : TimeSpan.FromSeconds(energyInterval) - (SteadyClock.UtcNow - LastChangeTime);
}
