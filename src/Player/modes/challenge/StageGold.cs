namespace Game.Modes;

/// <summary>What a won stage of the challenge has paid.</summary>
/// <param name="Gold">With a pet's share. Nothing where today's coins of that stage had been paid before.</param>
/// <param name="IsFirstPass">No run has ever got this far.</param>
public readonly record struct StageGold(int Gold, bool IsFirstPass);
