/*
 * Plays a rising note for each link after the first of a chain, counting the notes played, not the
 * combo number.
 */
namespace Game.BoardView;

/// <summary>Each link of a chain sounds a step higher. Matches that come together are one link.</summary>
internal sealed class ChainSounds(GameBlockArea view) : BoardShow(view)
{
    private const int LeastPause = 300;

    private static readonly string[] Ladder = [.. Enumerable.Range(1, 8).Select(step => $"Combo{step}")];

    private int _comboSoundCount;
    private int? _comboSoundPlayTime;

    public override void Clear()
    {
        _comboSoundCount = 0;
        _comboSoundPlayTime = null;
    }

    public override void NameContent(ContentNames names) => names.Sounds.AddRange(Ladder);

    public override void ComboGrew(int combo)
    {
        if (combo == 1)
        {
            Clear();
        }
        else if (_comboSoundPlayTime is not { } last || Now - last > LeastPause)
        {
            // Growth within 300 of the last note moves neither time nor count. Combo 2 plays
            // Combo1; from the eighth note on it stays at Combo8.
            _comboSoundPlayTime = Now;
            View.Sounds.Play(Ladder[Math.Min(_comboSoundCount++, Ladder.Length - 1)]);
        }
    }
}
