namespace Game.BoardView;

/// <summary>Shows seconds as 01:02:05, from its object to the right.</summary>
public class TimeNumber : GlyphRow
{
    private int _lastSec = -1;

    /// <summary>What the names of the pictures of digits and colon begin with.</summary>
    public string SurName { get; set; } = "";

    public float NumberXInterval { get; set; } = 0.7f;

    protected override int SlotCount => 10;

    /// <summary>A countdown that has run out stays at 0.</summary>
    public void SetSecond(int sec)
    {
        sec = Math.Max(0, sec);
        if (sec == _lastSec)
        {
            return;
        }

        _lastSec = sec;
        Wipe();
        AppendNumber(SurName, sec / 3600, NumberXInterval, leastDigits: 2);
        Append(SurName, Colon, NumberXInterval);
        AppendNumber(SurName, sec / 60 % 60, NumberXInterval, leastDigits: 2);
        Append(SurName, Colon, NumberXInterval);
        AppendNumber(SurName, sec % 60, NumberXInterval, leastDigits: 2);
    }
}
