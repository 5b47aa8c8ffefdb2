namespace Game.App;

/// <summary>One step of the way to the title, as far as the screen goes.</summary>
/// <param name="Number">After the screen's work the <see cref="Features"/> and the <see cref="PlayerLoading"/> take their steps of this number.</param>
/// <param name="Progress">How far the loading bar is when it is done, in percent.</param>
/// <param name="Mission">The number under which it is recorded that the player has come so far; 0 for none.</param>
/// <param name="Needed">Without this work the game can't go on.</param>
internal sealed record LoadingStep(int Number, float Progress, Action? Work = null, int Mission = 0, bool Needed = false);
