/*
 * SetNumber writes numerator, sign and denominator one after another into the slots of GlyphRow,
 * and draws again just when the pair or the numerator's prefix differs from the last call.
 */
namespace Game.BoardView;

/// <summary>Shows so many of so many, like 7/9, from its object to the right.</summary>
public class FractionNumber : GlyphRow
{
    private (int Numerator, int Denominator, string Prefix) _drawn = (-1, -1, "");

    public string NumeratorSurName { get; set; } = "";

    public string DenominatorSurName { get; set; } = "";

    public string PartSurName { get; set; } = "";

    public float NumberXInterval { get; set; } = 0.7f;

    /// <summary>Higher digits are cut off.</summary>
    protected virtual int Limit => 10_000;

    /// <summary>
    /// Room for two numbers of the greatest length and the sign between them: below 10,000 that is
    /// 4 digits, so 2 * 4 + 1 = 9.
    /// </summary>
    protected override int SlotCount => (2 * DigitsOf(Limit - 1)) + 1;

    public void SetNumber(int numerator, int denominator)
    {
        if (_drawn == (numerator, denominator, NumeratorSurName))
        {
            return;
        }

        _drawn = (numerator, denominator, NumeratorSurName);
        Wipe();
        AppendNumber(NumeratorSurName, Math.Max(0, numerator) % Limit, NumberXInterval);
        Append(PartSurName, Part, NumberXInterval);
        AppendNumber(DenominatorSurName, Math.Max(0, denominator) % Limit, NumberXInterval);
    }
}
