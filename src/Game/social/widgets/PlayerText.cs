using System.Globalization;
using Engine.Text;

namespace Game.Social;

/// <summary>What another player wrote, as a value in one of the game's sentences. On its own it stands in the template part of this name.</summary>
public static class PlayerText
{
    public const int LongestName = 16;

    /// <summary>One line without colour marks and places for values, which ends with dots if it was longer.</summary>
    public static string Plain(string text, int longest = LongestName)
    {
        Span<char> line = OneLine.Of(text, new char[text.Length]).Trim();
        foreach (ref char character in line)
        {
            character = character switch { '[' or '{' => '(', ']' or '}' => ')', _ => character };
        }

        var letters = new StringInfo(line.ToString());
        return letters.LengthInTextElements > longest ? letters.SubstringByTextElements(0, longest - 1) + OneLine.Dots : letters.String;
    }
}
