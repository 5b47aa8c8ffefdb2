namespace Tools.Years;

/// <summary>Something that a player does, by the front that the feature's windows call too. It books nothing itself.</summary>
/// <param name="Weight">How often it is done, beside the others.</param>
/// <param name="IsForMoney">Many never do such a thing.</param>
internal sealed record Deed(string Name, int Weight, Action<Year> Do, bool IsForMoney = false);
