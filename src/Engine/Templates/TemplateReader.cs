using System.Text;

namespace Engine.Templates;

/// <summary>
/// Reads the text form of a template. Depth is shown by indentation, four blanks a level:
/// <code>
/// // A comment.
/// UISetting                                       an object; the first one is the root
///     + Panel depth=100                           a component of it, with its fields
///     Title at=0,400                              a child; at, scale, angle, angles, off place it
///         + Label key=SettingTitle fontSize=48
///             color=#ffffff                       more fields of the component above
///     CloseBtn : RoundButton at=260,400           a child made from the shared part Parts/RoundButton
///         + Button sound=Button                   changes a field of a component that the part has
///         ~ Icon scale=0.8                        changes an object inside the part
///             + Sprite picture=IconClose
///     Stars
///         + ParticleEffect duration=2
///             - emitters picture=Spark rate=20    a record with its fields; in a list, a new one
/// </code>
/// A value with blanks stands in quotes; a field that links to an object or component names the object,
/// by path if need be.
/// </summary>
public sealed class TemplateReader
{
    private const int Indent = 4;

    private readonly string _file;
    private readonly List<(int Level, object Entry)> _open = [];

    private TemplateReader(string file) => _file = file;

    /// <exception cref="TemplateException">The text isn't a template.</exception>
    public static TemplateObject Read(string file, string content)
    {
        var reader = new TemplateReader(file);
        TemplateObject? root = null;
        int number = 0;
        foreach (string line in content.TrimStart('\uFEFF').Split('\n'))
        {
            number++;
            List<string> tokens = reader.Tokens(line.TrimEnd('\r'), number, out int level);
            if (tokens.Count > 0)
            {
                root ??= reader.First(tokens, level, number);
                if (number > root.Line)
                {
                    reader.ReadLine(tokens, level, number);
                }
            }
        }

        return root ?? throw new TemplateException(file, 1, "the template is empty");
    }

    private TemplateObject First(List<string> tokens, int level, int line)
    {
        if (level != 0)
        {
            throw new TemplateException(_file, line, "the first object must not be indented");
        }

        TemplateObject root = ReadObject(tokens, line);
        _open.Add((0, root));
        return root;
    }

    private void ReadLine(List<string> tokens, int level, int line)
    {
        while (_open.Count > 0 && _open[^1].Level >= level)
        {
            _open.RemoveAt(_open.Count - 1);
        }

        if (_open.Count == 0 || _open[^1].Level != level - 1)
        {
            throw new TemplateException(_file, line, "the line is indented wrongly: a level is four blanks, and there is one root");
        }

        object parent = _open[^1].Entry;
        object entry = parent is TemplateObject above ? ReadInObject(above, tokens, line) : ReadInBlock((TemplateBlock)parent, tokens, line);
        _open.Add((level, entry));
    }

    private object ReadInObject(TemplateObject parent, List<string> tokens, int line)
    {
        if (tokens[0] != "+")
        {
            TemplateObject child = ReadObject(tokens, line);
            parent.Children.Add(child);
            return child;
        }

        TemplateBlock component = ReadBlock(tokens, line);
        parent.Components.Add(component);
        return component;
    }

    private TemplateBlock ReadInBlock(TemplateBlock parent, List<string> tokens, int line)
    {
        if (tokens[0] == "-")
        {
            TemplateBlock item = ReadBlock(tokens, line);
            parent.Items.Add(item);
            return item;
        }

        ReadFields(tokens, 0, parent.Fields, line);
        return parent;
    }

    private TemplateObject ReadObject(List<string> tokens, int line)
    {
        int next = 0;
        bool changes = tokens[0] == "~";
        if (changes)
        {
            next++;
        }

        if (next == tokens.Count || tokens[next].Contains('='))
        {
            throw new TemplateException(_file, line, "an object needs a name; fields stand behind it or below a component");
        }

        var result = new TemplateObject(tokens[next++], line) { Changes = changes };
        if (next + 1 < tokens.Count && tokens[next] == ":")
        {
            result.Part = tokens[next + 1];
            next += 2;
        }

        ReadFields(tokens, next, result.Fields, line);
        return result;
    }

    private TemplateBlock ReadBlock(List<string> tokens, int line)
    {
        if (tokens.Count < 2)
        {
            throw new TemplateException(_file, line, $"a name must follow '{tokens[0]}'");
        }

        var block = new TemplateBlock(tokens[1], line);
        ReadFields(tokens, 2, block.Fields, line);
        return block;
    }

    private void ReadFields(List<string> tokens, int from, List<TemplateField> into, int line)
    {
        for (int i = from; i < tokens.Count; i++)
        {
            int equals = tokens[i].IndexOf('=');
            if (equals == 0)
            {
                throw new TemplateException(_file, line, $"'{tokens[i]}' has no name; write name=value without blanks around the sign");
            }

            into.Add(equals < 0
                ? new TemplateField(tokens[i], "true", line)
                : new TemplateField(tokens[i][..equals], tokens[i][(equals + 1)..], line));
        }
    }

    private List<string> Tokens(string line, int number, out int level)
    {
        var tokens = new List<string>();
        int at = 0;
        while (at < line.Length && line[at] == ' ')
        {
            at++;
        }

        level = at / Indent;
        if (at < line.Length && line[at] == '\t')
        {
            throw new TemplateException(_file, number, "indent with blanks, not with tabs");
        }

        bool misplaced = at % Indent != 0;
        var token = new StringBuilder();
        while (at < line.Length && !IsComment(line, at))
        {
            if (line[at] == ' ')
            {
                at++;
                continue;
            }

            token.Clear();
            while (at < line.Length && line[at] != ' ')
            {
                if (line[at] == '"')
                {
                    at = ReadQuoted(line, at, number, token);
                }
                else
                {
                    token.Append(line[at++]);
                }
            }

            tokens.Add(token.ToString());
        }

        if (misplaced && tokens.Count > 0)
        {
            throw new TemplateException(_file, number, "a level is four blanks");
        }

        return tokens;
    }

    private static bool IsComment(string line, int at) => line.AsSpan(at).StartsWith("//") && (at == 0 || line[at - 1] == ' ');

    private int ReadQuoted(string line, int at, int number, StringBuilder into)
    {
        for (at++; at < line.Length; at++)
        {
            if (line[at] == '"')
            {
                return at + 1;
            }

            if (line[at] == '\\' && at + 1 < line.Length)
            {
                at++;
                into.Append(line[at] == 'n' ? '\n' : line[at]);
                continue;
            }

            into.Append(line[at]);
        }

        throw new TemplateException(_file, number, "a quote is never closed");
    }
}
