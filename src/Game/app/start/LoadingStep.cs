namespace Game.App;

/// <summary>One step of the way to the title.</summary>
/// <param name="Number">After its own work it makes the <see cref="Features"/> that are listed with this number.</param>
/// <param name="Progress">How far the loading bar is when it is done, in percent.</param>
/// <param name="Mission">The number under which it is recorded that the player has come so far; 0 for none.</param>
/// <param name="Needed">Without it the game can't go on.</param>
/// <param name="UnlessFast">A quick start leaves it out: it needs neither the cloud nor most features.</param>
internal sealed record LoadingStep(int Number, float Progress, Action? Work = null, int Mission = 0, bool Needed = false, bool UnlessFast = false);
