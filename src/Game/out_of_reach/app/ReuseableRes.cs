namespace Game.OutOfReach;

/// <summary>Something costly to load that a <see cref="ReuseableResManager{T}"/> keeps for its next use.</summary>
public class ReuseableRes
{
    public string Name { get; set; } = "";

    public bool bFree { get; set; }

    /// <summary>Real time at which it was handed to its manager.</summary>
    public double freeStateStartTime { get; set; }

    /// <summary>While it is in use.</summary>
    public virtual void Update()
    {
    }

    /// <summary>Its use has ended, and it is free again.</summary>
    public virtual bool IsFinish() => false;

    /// <summary>Another like it, which needs no loading.</summary>
    public virtual ReuseableRes? Clone() => null;

    /// <summary>Loads what <see cref="Name"/> says.</summary>
    public virtual void LoadRes()
    {
    }
}
