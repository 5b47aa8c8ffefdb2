namespace Game.Events;

/// <summary>Sectors in a scripted order. The activity counts them from 1; the wheel reads the first row, and counts from 0.</summary>
public sealed record ActivityLuckyDrawRand(int[] sec);
