/*
 * Sorts the words of a command line once, in the constructor, after which a command asks for
 * Names, Has, Text or Number. The caller passes the options it knows, and any other word that
 * begins with -- ends in a FormatException. Values stay text until Number parses them.
 */
using System.Globalization;

namespace Tools.Stages;

/// <summary>The words of a command line: names, switches, and options with a value each.</summary>
internal sealed class Options
{
    /// <summary>
    /// Being listed here only means that no value follows; the caller must still pass the switch as
    /// known.
    /// </summary>
    private static readonly string[] Switches = ["hasty", "ahead"];

    private readonly Dictionary<string, string> _values = [];

    /// <param name="known">The options that mean something here.</param>
    public Options(string[] args, params string[] known)
    {
        for (int i = 0; i < args.Length; i++)
        {
            if (!args[i].StartsWith("--", StringComparison.Ordinal))
            {
                Names.Add(args[i]);
            }
            else if (!known.Contains(args[i][2..]))
            {
                throw new FormatException($"{args[i]} is not known here{(known.Length > 0 ? $", only --{string.Join(" and --", known)}" : "")}");
            }
            else if (Switches.Contains(args[i][2..]))
            {
                _values[args[i][2..]] = "";
            }
            else if (i + 1 < args.Length)
            {
                // Takes the next word whatever it looks like and steps over it; a repeated option
                // keeps its last value.
                _values[args[i][2..]] = args[++i];
            }
            else
            {
                throw new FormatException($"{args[i]} needs a value");
            }
        }
    }

    public List<string> Names { get; } = [];

    public bool Has(string option) => _values.ContainsKey(option);

    public string Text(string option) => _values.GetValueOrDefault(option, "");

    public int Number(string option, int otherwise)
    {
        if (!_values.TryGetValue(option, out string? text))
        {
            return otherwise;
        }

        // NumberStyles.None lets only digits through, so -5, +5 and 0 all throw, while the
        // caller's otherwise is returned unchecked and may be 0.
        return int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int number) && number > 0
            ? number
            : throw new FormatException($"--{option} wants a number from 1 up, not {text}");
    }
}
