/*
 * Evaluates a formula by recursive descent. Sum joins what Product returns, Product joins what
 * Single returns, and Single goes back to Sum for a bracket, which gives the usual precedence. All
 * of them share _position, which only moves forward; Next looks at the coming character without
 * consuming it. Mistakes end in a FormatException, which Scope turns into one that knows its
 * place.
 */
using System.Globalization;

namespace Art.Recipes;

/// <summary>Reckons with the numbers of a recipe: "width / 2 - 4". What "%" leaves of a long way round scatters things evenly: "i * 137 % width".</summary>
public sealed class Formula
{
    private readonly string _text;
    private readonly Func<string, string?> _valueOf;
    private int _position;

    private Formula(string text, Func<string, string?> valueOf)
    {
        _text = text;
        _valueOf = valueOf;
    }

    public static double Reckon(string text, Func<string, string?> valueOf)
    {
        var formula = new Formula(text, valueOf);
        double result = formula.Sum();
        // Sum stops at the first character it can't use, so anything left, as in "2 3", is a
        // mistake.
        return formula.Next() == '\0' ? result : throw new FormatException($"'{text}' goes on after its end");
    }

    /// <summary>
    /// Works from left to right: "10 - 4 - 3" is 3.
    /// </summary>
    private double Sum()
    {
        double result = Product();
        for (; ; )
        {
            switch (Next())
            {
                case '+':
                    _position++;
                    result += Product();
                    break;
                case '-':
                    _position++;
                    result -= Product();
                    break;
                default:
                    return result;
            }
        }
    }

    private double Product()
    {
        double result = Single();
        for (; ; )
        {
            switch (Next())
            {
                case '*':
                    _position++;
                    result *= Single();
                    break;
                case '/':
                    _position++;
                    result /= Single();
                    break;
                case '%':
                    _position++;
                    // The result keeps the sign of the left side: "-7 % 3" is -1. With i = 3 and a
                    // width of 100, "i * 137 % width" is 11.
                    result %= Single();
                    break;
                default:
                    return result;
            }
        }
    }

    private double Single()
    {
        char next = Next();
        if (next is '-' or '(')
        {
            _position++;
            // A minus binds only to the next single value, so "-2 + 5" is 3.
            double inner = next == '-' ? -Single() : Sum();
            if (next == '(' && Next() == ')')
            {
                _position++;
            }

            return inner;
        }

        int start = _position;
        while (_position < _text.Length && (char.IsLetterOrDigit(_text[_position]) || _text[_position] is '.' or '_'))
        {
            _position++;
        }

        string word = _text[start.._position];
        // A name starts with a letter, and its value must be a plain number, not another formula.
        // A missing operand, as in "2 +", leaves an empty word, which is refused as no number.
        string value = word.Length > 0 && char.IsLetter(word[0]) ? _valueOf(word) ?? throw new FormatException($"nothing is called '{word}'") : word;
        return double.TryParse(value, CultureInfo.InvariantCulture, out double number) ? number : throw new FormatException($"'{value}' is no number");
    }

    private char Next()
    {
        while (_position < _text.Length && _text[_position] == ' ')
        {
            _position++;
        }

        return _position < _text.Length ? _text[_position] : '\0';
    }
}
