namespace Game.BoardView;

/// <summary>How a flight leaves the straight way.</summary>
public enum CurveFlyCase
{
    /// <summary>It is pushed aside by an offset that comes and goes.</summary>
    Straight,

    /// <summary>Left and right follow one curve, up and down another.</summary>
    XY,
}
