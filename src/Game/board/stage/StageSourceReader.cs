/*
 * Builds a StageData from the readable text in one pass over its lines. ReadLine tells indented
 * lines, which belong to a picture, from rules, which ReadRule applies to the stage at once.
 * Picture rows and their legend are only collected; EndPicture turns them into cells when the next
 * rule or the end of the text comes. Rules that look at the board, such as births and ropes,
 * therefore have to stand below it. Bad input is reported as InvalidDataException, to which Read
 * adds the line number. The fields carry the state of one text and the stage is handed out itself,
 * so each text needs a new reader.
 */
using System.Collections.Immutable;

namespace Game.Board;

/// <summary>Reads a stage from the readable form, line by line.</summary>
internal sealed class StageSourceReader
{
    private readonly StageData _stage = new();
    /// <summary>
    /// Rows of the open picture from top to bottom, trimmed, so the first character of each is x =
    /// 0.
    /// </summary>
    private readonly List<string> _rows = [];
    private readonly Dictionary<char, string> _legend = [];
    /// <summary>
    /// The word that opened the current picture, or empty while none is open.
    /// </summary>
    private string _picture = "";
    /// <summary>
    /// The next free goal slot, which is also the number of goals read so far.
    /// </summary>
    private int _goals;

    public StageData Read(string text)
    {
        int number = 0;
        try
        {
            foreach (string line in text.Split('\n'))
            {
                number++;
                ReadLine(line.TrimEnd());
            }

            // The text may end with a picture, and then no rule follows that would close it.
            EndPicture();
        }
        catch (InvalidDataException fault)
        {
            // Faults in the cells of a picture show up only when it ends, so the number is then
            // that of the line which closed it. That is why those messages speak of the picture
            // above.
            throw new InvalidDataException($"Line {number}: {fault.Message}", fault);
        }

        // Waits for the last line, because portal lines may stand anywhere in the text.
        CellWords.AddPortalFlags(_stage);
        // Colours and flowers reach a stage file only if UseColorArray is at least 1, so a text
        // that gives some without setting the number gets 1. A value other than 0 stays as it is.
        if (_stage.UseColorArray == 0 && _stage.ColorArray.Count + _stage.Flowers.Count > 0)
        {
            _stage.UseColorArray = 1;
        }

        _stage.RefreshCounts();
        return _stage;
    }

    /// <summary>Lets plain pieces be born in the topmost cell of every column.</summary>
    public static void AddTopBirths(StageData stage)
    {
        for (int x = 0; x < GameArea.BlockCountX; x++)
        {
            // Rows count from the top, so the first cell found is the highest. A column with holes
            // at y = 0 and 1 gets its birth at y = 2; one without cells gives -1 and is passed
            // over.
            int top = Enumerable.Range(0, GameArea.BlockCountY).FirstOrDefault(y => stage.GridData[x, y] != GridFlag.None, -1);
            if (top >= 0)
            {
                // Replaces whatever the slot held, so single birth lines only last if they come
                // after "births top".
                stage.ExtendBirths[Position.ToInt(x, top)] = [TSpecialBlock.Normal];
            }
        }
    }

    private void ReadLine(string line)
    {
        // The first // cuts the line wherever it stands, even within a title. Trimming again
        // removes the blanks before the comment.
        int comment = line.IndexOf("//", StringComparison.Ordinal);
        line = comment < 0 ? line : line[..comment].TrimEnd();
        // Returns before EndPicture, so empty lines and comment lines don't close a picture.
        if (line.Length == 0)
        {
            return;
        }

        if (char.IsWhiteSpace(line[0]))
        {
            ReadPictureLine(line.Trim());
            return;
        }

        // The cells have to be in the stage before the rule runs, since the rule may look at them.
        EndPicture();
        string[] words = line.Split(' ', 2, StringSplitOptions.TrimEntries);
        // The text behind the word is kept in one piece as well, because titles and stories need
        // their inner blanks.
        string rest = words.Length == 1 ? "" : words[1];
        ReadRule(words[0], rest, rest.Split(' ', StringSplitOptions.RemoveEmptyEntries));
    }

    private void ReadRule(string word, string rest, string[] values)
    {
        // The order of the cases matters. A known word with the wrong number of values fails its
        // guard and falls through to ReadNumber, which refuses any word that its table lacks.
        switch (word)
        {
            case StageWords.Board or StageWords.Pieces when values.Length == 0:
                _picture = word;
                break;
            case "title":
                _stage.StoryName = StageText.Decode(rest);
                break;
            case "story":
                _stage.StoryDiscribe = StageText.Decode(rest);
                break;
            case "steps" when values.Length == 1:
                _stage.StepLimit = StageWords.Number(values[0]);
                break;
            case "colors" when values.Length == 1:
                _stage.ColorCount = StageWords.Number(values[0]);
                break;
            case "stars" when values.Length == 3:
                values.Select(StageWords.Number).ToArray().CopyTo(_stage.StarScore, 0);
                break;
            case "goal" when values.Length is 2 or 3 && _goals < StageData.GoalSlots:
                // All three arrays use the same slot, and the counter moves on only in the last
                // assignment. A goal beyond the last slot fails the guard.
                _stage.CollectCount[_goals] = StageWords.Number(values[0]);
                _stage.CollectColors[_goals] = StageWords.Kind<TBlockColor>(values[1]);
                _stage.CollectSpecial[_goals++] = values.Length == 3 ? StageWords.Kind<TSpecialBlock>(values[2]) : TSpecialBlock.Normal;
                break;
            case "box" when values.Length % 2 == 0:
                // The values are pairs: a word for the outcome at even places and a number at odd
                // ones. A bare "box" gives an empty list, not null.
                _stage.RandBoxConfig = [.. values.Index().Select(
                    value => value.Index % 2 == 0 ? StageWords.Number(StageWords.Outcomes, value.Item) : StageWords.Number(value.Item))];
                break;
            // Stands before the cases for births and rope so that it catches both while the board
            // has no cells yet.
            case "births" or "rope" when PlayRange.Of(_stage).Width == 0:
                throw new InvalidDataException("the board has to stand above this");
            case "births" when rest == StageWords.TopBirths:
                AddTopBirths(_stage);
                break;
            case "birth" when values.Length >= 1:
                // The slot is not checked with Cell, because births have their own range, which
                // ReadBirth tests.
                ReadBirth(StageWords.Cell(values[0]).ToInt(), values[1..]);
                break;
            case "portal" when values.Length is 2 or 4:
                // The number is the fourth word, behind "flag"; a portal without it gets 1.
                int flag = values.Length == 4 ? StageWords.Number(values[3]) : 1;
                AddLink(_stage.PortalFromMap, _stage.PortalToMap, Cell(values[0]), Cell(values[1]), flag);
                break;
            case "belt" when values.Length >= 2:
                ReadBelt([.. values]);
                break;
            case "rope" when values.Length >= 2:
                ReadRope(Cell(values[0]), values[1..]);
                break;
            case "block" when values.Length == 2:
                Add(_stage.BigGridsMap, Cell(values[0]), StageWords.Number(values[1]));
                break;
            case "drop" when values.Length >= 1:
                ReadDropRule(values);
                break;
            case "spread" when values.Length == 4:
                _stage.SpecialAreaGenTypes[StageWords.Kind<TSpecialBlock>(values[0])] = new AreaGenConfig(
                    StageWords.Number(StageWords.Elements, values[1]), StageWords.Number(StageWords.Shapes, values[2]), StageWords.Number(values[3]));
                break;
            default:
                ReadNumber(word, values);
                break;
        }
    }

    private void ReadNumber(string word, string[] values)
    {
        int index = Array.FindIndex(StageWords.Numbers, known => known.Word == word);
        if (index < 0 || values.Length != 1)
        {
            throw new InvalidDataException($"\"{word}\" is not known, or not with {values.Length} words behind it");
        }

        StageWords.Numbers[index].Set(_stage, StageWords.Number(values[0]));
    }

    private void ReadPictureLine(string line)
    {
        // A rule in the first column closes the picture, so indented lines behind it have nowhere
        // to go.
        if (_picture.Length == 0)
        {
            throw new InvalidDataException("an indented line belongs to a picture, but none has begun");
        }

        // An equals sign makes the line a legend entry, so it can't be used as a letter in a row.
        // Only the first one splits; the description may hold more.
        string[] parts = line.Split('=', 2, StringSplitOptions.TrimEntries);
        if (parts.Length == 1)
        {
            _rows.Add(line);
        }
        else if (parts[0].Length != 1 || !_legend.TryAdd(parts[0][0], parts[1]))
        {
            throw new InvalidDataException($"\"{parts[0]}\" is no new letter for the legend");
        }
    }

    /// <summary>The legend stands below the picture, so the cells are made when both are complete.</summary>
    private void EndPicture()
    {
        // Without an open picture there are no rows, so calling this before every rule does no
        // harm.
        for (int y = 0; y < _rows.Count; y++)
        {
            for (int x = 0; x < _rows[y].Length; x++)
            {
                AddCell(new Position(x, y), _rows[y][x]);
            }
        }

        // Cleared only now, since AddCell reads the word and the legend. The next picture starts
        // with a legend of its own.
        _picture = "";
        _rows.Clear();
        _legend.Clear();
    }

    private void AddCell(Position cell, char letter)
    {
        if (!GameArea.CheckPosAvailable(cell))
        {
            throw new InvalidDataException("the picture above is larger than 9 × 9");
        }

        bool isBoard = _picture == StageWords.Board;
        // The legend is asked first, so it can give even a dot, # or a digit another meaning.
        if (_legend.TryGetValue(letter, out string? words))
        {
            (isBoard ? (Action<StageData, Position, string>)CellWords.Apply : PieceWords.Apply)(_stage, cell, words);
        }
        else if (isBoard && letter == StageWords.Piece)
        {
            _stage.GridData[cell] = GridFlag.GenerateCap;
        }
        else if (!isBoard && letter is >= '1' and <= '7')
        {
            // The digit is the colour's number: '3' - '0' is 3.
            _stage.ColorArray[cell.ToInt()] = letter - '0';
        }
        else if (letter is not (StageWords.Hole or StageWords.Piece))
        {
            throw new InvalidDataException($"the legend of the picture above lacks \"{letter}\"");
        }
    }

    private void ReadBirth(int slot, string[] kinds)
    {
        // As an unsigned number a negative slot becomes very large, so one comparison covers both
        // ends.
        if ((uint)slot >= StageData.BirthSlots)
        {
            throw new InvalidDataException("nothing can be born there");
        }

        // Without kinds the slot is emptied, which lets a birth line take back a single cell of
        // "births top".
        _stage.ExtendBirths[slot] = kinds.Length == 0 ? null : [.. kinds.Select(StageWords.Kind<TSpecialBlock>)];
    }

    private void ReadBelt(List<string> words)
    {
        int flag = Transporters.FirstBeltFlag;
        // The flag is taken off the end first, so that only cells and perhaps "open" remain.
        if (words.Count > 2 && words[^2] == "flag")
        {
            flag = StageWords.Number(words[^1]);
            words.RemoveRange(words.Count - 2, 2);
        }

        bool open = words.Remove("open");
        Position[] cells = [.. words.Select(Cell)];
        // A closed belt also links its last cell to the first. Cells A, B and C give A to B, B to
        // C and C to A; with "open" the last link is left out.
        for (int i = 0; i < cells.Length - (open ? 1 : 0); i++)
        {
            AddLink(_stage.TransporterFromMap, _stage.TransporterToMap, cells[i], cells[(i + 1) % cells.Length], flag);
        }
    }

    /// <summary>A rope lies between two cells, and both list it.</summary>
    private void ReadRope(Position cell, string[] sides)
    {
        foreach (string word in sides)
        {
            TDirection side = StageWords.Side(word);
            AddRope(cell, side);
            int index = GameUitil.Around.IndexOf(side);
            Position neighbour = cell.GoTo(side);
            // Off the board or in a hole there is no cell to share the rope, so only the named
            // cell lists it. The range check comes first because the grid is then read at that
            // place.
            if (index >= 0 && GameArea.CheckPosAvailable(neighbour) && _stage.GridData[neighbour] != GridFlag.None)
            {
                // Two steps on in Around is taken as the opposite side.
                AddRope(neighbour, GameUitil.Around[(index + 2) % GameUitil.Around.Length]);
            }
        }
    }

    private void AddRope(Position cell, TDirection side)
    {
        ImmutableArray<TDirection> sides = _stage.Ropes.GetValueOrDefault(cell.ToInt(), []);
        // A rope named from both of its cells is still listed once in each.
        if (!sides.Contains(side))
        {
            _stage.Ropes[cell.ToInt()] = [.. sides, side];
        }
    }

    private void ReadDropRule(string[] words)
    {
        var rule = new SpecialEditorDropConfig();
        for (int i = 1; i < words.Length; i++)
        {
            // Moves the loop's own index, so the loop goes on behind the values taken. In "drop
            // Nut start 2 least 5", "start" is word 1, Next takes word 2 and the loop continues at
            // word 3.
            string Next() => ++i < words.Length ? words[i] : throw new InvalidDataException("the rule ends too soon");
            switch (words[i])
            {
                case "start":
                    rule.initNum = StageWords.Number(Next());
                    break;
                case "least":
                    rule.minCount = StageWords.Number(Next());
                    break;
                case "most":
                    rule.maxCount = StageWords.Number(Next());
                    break;
                case "every":
                    rule.dropSpace = StageWords.Number(Next());
                    break;
                case "each":
                    rule.spaceCount = StageWords.Number(Next());
                    break;
                case "tie":
                    // Takes three words from left to right: the colour, then destoryCount, then
                    // leftCount.
                    rule.relation[StageWords.Kind<TBlockColor>(Next())] = new RelationConfig(StageWords.Number(Next()), StageWords.Number(Next()));
                    break;
                default:
                    throw new InvalidDataException($"\"{words[i]}\" is no part of a birth rule");
            }
        }

        // Stored once all its parts were read; a second rule for the same special replaces the
        // first.
        _stage.SpecialDrops[StageWords.Kind<TSpecialBlock>(words[0])] = rule;
    }

    private static void AddLink(OrderedDictionary<int, Portal> byFrom, OrderedDictionary<int, Portal> byTo, Position from, Position to, int flag)
    {
        // Both maps get the same link, one by its start and one by its end. A cell can thus start
        // one link and end one, and a second of either kind is refused by Add.
        var link = new Portal(from, to, flag);
        Add(byFrom, from, link);
        Add(byTo, to, link);
    }

    private static void Add<T>(OrderedDictionary<int, T> map, Position cell, T value)
    {
        if (!map.TryAdd(cell.ToInt(), value))
        {
            throw new InvalidDataException($"the cell {cell} has one already");
        }
    }

    private static Position Cell(string word) => StageWords.Cell(word) is var cell && GameArea.CheckPosAvailable(cell)
        ? cell
        : throw new InvalidDataException($"the board has no cell {cell}");
}
