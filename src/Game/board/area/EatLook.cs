namespace Game.Board;

/// <summary>How a piece goes, for the view to choose particle, sound and clip by.</summary>
public enum EatLook
{
    /// <summary>Keeps the look it has.</summary>
    None,
    Match,

    /// <summary>Drawn into the special that its match makes.</summary>
    IntoSpecial,

    /// <summary>Particle, but neither sound nor clip: the cause is already heard.</summary>
    Quiet,

    /// <summary>In the manner of its own kind.</summary>
    Own,
    BigBomb,
    BigXBomb,
    LineWithBomb,

    /// <summary>One of the extra cells of a big line, or of the specials that a rainbow made.</summary>
    BombChain,

    /// <summary>Taken by a rainbow.</summary>
    ByRainbow,

    /// <summary>The rainbow itself.</summary>
    Rainbow,
    RainbowWithSpecial,

    /// <summary>Incense that stops a line.</summary>
    StopsLine,
}
