using Game.App;
using Game.Config;
using Game.Shop;

namespace Game.Events;

/// <summary>What losses cost in a festival, in place of hearts. It grows back with time, and can be had for coins or a video.</summary>
public sealed class FestivalEnergy(string festivalName, int maxEnergyCount, int energyInterval, int energyPrice)
{
    private static readonly TimeSpan freeEnergyInterval = TimeSpan.FromMinutes(25);

    private readonly Saved<int> _count = new($"Key_Energy_Count{festivalName}", maxEnergyCount);
    private readonly Saved<DateTime> _changed = new($"Key_Energy_Change_Time{festivalName}", default);
    private readonly Saved<DateTime> _given = new($"Key_Get_Free_Energy_Time{festivalName}", default);

    /// <summary>After each addition, also one to energy that was full.</summary>
    public event Action? onAddEneryg;

    public int Price => energyPrice;

    public int EnergyCount { get => Math.Clamp(_count.Value, 0, maxEnergyCount); private set => _count.Value = Math.Min(value, maxEnergyCount); }

    public bool IsFull => EnergyCount == maxEnergyCount;

    /// <summary>Since when the next unit has been growing.</summary>
    public DateTime LastChangeTime { get => _changed.Value; private set => _changed.Value = value; }

    public DateTime LastFreeEnergyTime => _given.Value;

    /// <summary>Reads the save, and adds what has grown while the game was closed.</summary>
    public void LoadEnergy()
    {
        if (!_changed.Exists || LastChangeTime > SteadyClock.UtcNow)
        {
            LastChangeTime = SteadyClock.UtcNow;
        }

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
        _given.Value = SteadyClock.UtcNow;
        AddEnergy(1);
    }

    public bool CanGetFreeEnergy() => GetFreeCountDown() < TimeSpan.Zero;

    /// <summary>Below zero once a free unit can be had.</summary>
    public TimeSpan GetFreeCountDown() => freeEnergyInterval - (SteadyClock.UtcNow - LastFreeEnergyTime);

    /// <summary>Until the next unit; zero when it is full.</summary>
    public TimeSpan GetEnergyCountDown() => IsFull ? TimeSpan.Zero : TimeSpan.FromSeconds(energyInterval) - (SteadyClock.UtcNow - LastChangeTime);
}
