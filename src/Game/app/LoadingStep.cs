namespace Game.App;

/// <summary>One step of the way to the title.</summary>
/// <param name="Progress">How far the loading bar is when it is done, in percent.</param>
/// <param name="Needed">Without it the game can't go on.</param>
/// <param name="IsJoined">With a quick start the next step follows in the same frame.</param>
internal sealed record LoadingStep(float Progress, Action Work, bool Needed = false, bool IsJoined = false);
