/*
 * Writes a stage as text that StageSourceReader can read back. Write fills one StringBuilder from
 * top to bottom: head, pictures, births, links, ropes, big blocks and rules. The board comes
 * before births and ropes because the reader refuses those while it has no cells. Values that the
 * reader would assume by itself, such as a portal flag of 1, are mostly left out to keep the text
 * short. Each writer makes one text, since the builder is never emptied.
 */
using System.Collections.Immutable;
using System.Text;

namespace Game.Board;

/// <summary>Writes a stage in the readable form.</summary>
internal sealed class StageSourceWriter(StageData stage)
{
    /// <summary>
    /// The reader starts from such a stage too, so a number equal to the one here needs no line.
    /// </summary>
    private static readonly StageData Blank = new();

    private readonly StringBuilder _text = new();

    public string Write()
    {
        WriteHead();
        WritePicture(
            StageWords.Board, cell => stage.GridData[cell] == GridFlag.None ? null : CellWords.Format(stage, cell), StageWords.Piece, StageWords.Hole);
        // In the second picture a dot leaves the cell alone, so it serves both for cells without a
        // description and for those with nothing to say.
        if (stage.SpecialBlock.Count + stage.SpecialBlockNum.Count + stage.ColorArray.Count > 0)
        {
            WritePicture(StageWords.Pieces, cell => PieceWords.Format(stage, cell), StageWords.Piece, StageWords.Piece);
        }

        _text.Append('\n');
        WriteBirths();
        WriteLinks();
        WriteRopes();
        foreach ((int key, int id) in stage.BigGridsMap)
        {
            Line("block", Cell(key), id);
        }

        WriteRules();
        return _text.ToString();
    }

    /// <summary>
    /// Without values a blank stays at the end of the line; the reader trims it.
    /// </summary>
    private void Line(string word, params IEnumerable<object> values) => _text.Append($"{word} {string.Join(' ', values)}\n");

    private void WriteHead()
    {
        WriteText("title", stage.StoryName);
        WriteText("story", stage.StoryDiscribe);
        Line("steps", stage.StepLimit);
        Line("colors", stage.ColorCount);
        Line("stars", stage.StarScore.Cast<object>());
        // Goals are written up to the last one with a colour. Gaps before it are written as well,
        // because the reader fills the slots in order and later goals would otherwise move up.
        int goals = Array.FindLastIndex(stage.CollectColors, color => color != TBlockColor.None) + 1;
        for (int i = 0; i < goals; i++)
        {
            object[] special = stage.CollectSpecial[i] == TSpecialBlock.Normal ? [] : [stage.CollectSpecial[i]];
            Line("goal", [stage.CollectCount[i], stage.CollectColors[i], .. special]);
        }

        foreach ((string word, Func<StageData, int> get, _) in StageWords.Numbers)
        {
            if (get(stage) != get(Blank))
            {
                Line(word, get(stage));
            }
        }

        // Null gives no line and an empty list gives a bare "box", so the two stay distinct when
        // read.
        if (stage.RandBoxConfig is { } boxes)
        {
            Line("box", boxes.Index().Select(
                object (box) => box.Index % 2 == 0 ? StageWords.Name(StageWords.Outcomes, box.Item) : StageWords.Text(box.Item)));
        }
    }

    private void WriteText(string word, string? text)
    {
        if (!string.IsNullOrEmpty(text))
        {
            string encoded = StageText.Encode(text);
            // Escaped blanks are turned into plain ones for legibility, but only if the text has
            // no white space at its ends, which the reader would trim away.
            Line(word, text == text.Trim() ? encoded.Replace(@"\_", " ") : encoded);
        }
    }

    /// <summary>Draws one character for each cell and explains those that don't explain themselves.</summary>
    /// <param name="plain">For cells about which there is nothing to say.</param>
    /// <param name="none">For cells that aren't there.</param>
    private void WritePicture(string word, Func<Position, string?> describe, char plain, char none)
    {
        // Both loops start at 0 and not at the first used cell, since the reader takes a cell's
        // position from its place in the picture. Empty rows and columns before the board are
        // therefore drawn as holes.
        PlayRange range = PlayRange.Of(stage);
        // Keyed by description, so cells with the same words share a letter.
        var legend = new OrderedDictionary<string, char>();
        _text.Append($"\n{word}\n");
        for (int y = 0; y <= range.YEnd; y++)
        {
            _text.Append("  ");
            for (int x = 0; x <= range.XEnd; x++)
            {
                string? words = describe(new Position(x, y));
                _text.Append(words switch
                {
                    null => none,
                    "" => plain,
                    _ => Letter(legend, words),
                });
            }

            _text.Append('\n');
        }

        foreach ((string words, char letter) in legend)
        {
            _text.Append($"  {letter} = {words}\n");
        }
    }

    /// <summary>The letter of a description: one that comes to mind, if it is free.</summary>
    private static char Letter(OrderedDictionary<string, char> legend, string words)
    {
        if (!legend.TryGetValue(words, out char letter))
        {
            // A description that is just a colour with a one-digit number suggests that digit;
            // others suggest their own letters.
            IEnumerable<char> own = Enum.TryParse(words, out TBlockColor color) && (int)color < 10
                ? [(char)('0' + (int)color)]
                : words.Where(char.IsAsciiLetter);
            IEnumerable<char> any = Enumerable.Range('!', '~' - '!').Select(code => (char)code);
            // Tries the description's letters in lower case, then as written, then any letter,
            // then any sign from ! to }. If "Jelly" took j, "JellyDouble" gets e. The dot and #
            // have fixed meanings, = would make a row a legend line and // would start a comment.
            // Those 93 signs less four leave 89, enough for the 81 cells of a 9 × 9 board.
            letter = own.Select(char.ToLowerInvariant).Concat(own).Concat(any.Where(char.IsAsciiLetter)).Concat(any)
                .First(free => free is not (StageWords.Piece or StageWords.Hole or '=' or '/') && !legend.ContainsValue(free));
            legend.Add(words, letter);
        }

        return letter;
    }

    private void WriteBirths()
    {
        // A scratch stage with the same grid shows what "births top" would make of this board.
        StageData top = new();
        top.GridData.CopyFrom(stage.GridData);
        StageSourceReader.AddTopBirths(top);
        // One matching slot is enough to use the short form; the loop below then corrects the
        // others.
        bool usesTop = Enumerable.Range(0, StageData.BirthSlots).Any(slot => top.ExtendBirths[slot] is not null && IsSame(top, slot));
        if (usesTop)
        {
            Line("births", StageWords.TopBirths);
        }

        for (int slot = 0; slot < StageData.BirthSlots; slot++)
        {
            // After "births top" every slot that differs needs a line, even one where this stage
            // has no births: its line names no kinds, and the reader empties the slot.
            if (usesTop ? !IsSame(top, slot) : stage.ExtendBirths[slot] is not null)
            {
                Line("birth", [Cell(slot), .. (stage.ExtendBirths[slot] ?? []).Cast<object>()]);
            }
        }
    }

    /// <summary>
    /// Null and an empty list count as the same.
    /// </summary>
    private bool IsSame(StageData other, int slot) => (stage.ExtendBirths[slot] ?? []).SequenceEqual(other.ExtendBirths[slot] ?? []);

    private void WriteLinks()
    {
        foreach (Portal portal in stage.PortalToMap.Values)
        {
            object[] flag = portal.flag == 1 ? [] : ["flag", portal.flag];
            Line("portal", [portal.from, portal.to, .. flag]);
        }

        // Start keys of the links already written, shared by all belts so that no link is written
        // twice.
        HashSet<int> written = [];
        foreach ((int key, Portal link) in stage.TransporterFromMap)
        {
            // An open belt is written from its first cell on.
            if (Transporters.IsClosed(stage, key) || !Continues(link))
            {
                WriteBelt(key, written);
            }
        }
    }

    /// <summary>
    /// Whether a link with the same flag arrives where this one starts. A different flag begins a
    /// new belt, because a belt line has room for one flag only.
    /// </summary>
    private bool Continues(Portal link) => stage.TransporterToMap.TryGetValue(link.from.ToInt(), out Portal? before) && before.flag == link.flag;

    private void WriteBelt(int startKey, HashSet<int> written)
    {
        // A closed belt is offered again for each of its cells, but the first call has written it
        // whole.
        if (written.Contains(startKey))
        {
            return;
        }

        int flag = stage.TransporterFromMap[startKey].flag;
        List<object> cells = [];
        int key = startKey;
        // The key is added last, so it is marked only when its link belongs to this belt. Adding
        // fails on a cell already seen, which ends the walk round a closed belt.
        while (stage.TransporterFromMap.TryGetValue(key, out Portal? link) && link.flag == flag && written.Add(key))
        {
            cells.Add(Cell(key));
            key = link.to.ToInt();
        }

        // A closed belt comes back to its start. Otherwise the last target has no link of this
        // belt and is still missing: A to B and B to C collect A and B, stop at C and give "belt
        // open A B C".
        if (key != startKey)
        {
            cells.Insert(0, "open");
            cells.Add(Cell(key));
        }

        // The flag goes to the end, where the reader looks for it in the last two words.
        Line("belt", flag == Transporters.FirstBeltFlag ? cells : [.. cells, "flag", flag]);
    }

    private void WriteRopes()
    {
        foreach ((int key, ImmutableArray<TDirection> sides) in stage.Ropes)
        {
            // The reader gives a rope to both cells, so one line is enough. Of two cells side by
            // side, the left one writes it and the right one leaves it out.
            TDirection[] own = [.. sides.Where(side => !IsListedBeyond(Cell(key), side))];
            if (own.Length > 0)
            {
                Line("rope", [Cell(key), .. own.Select(StageWords.Text)]);
            }
        }
    }

    /// <summary>A rope to the left or above is written by the cell there.</summary>
    private bool IsListedBeyond(Position cell, TDirection side) =>
        side == TDirection.EDir_Up && stage.HasRopes(cell.GoTo(side), TDirection.EDir_Down)
            || side == TDirection.EDir_Left && stage.HasRopes(cell.GoTo(side), TDirection.EDir_Right);

    private void WriteRules()
    {
        foreach ((TSpecialBlock special, SpecialEditorDropConfig rule) in stage.SpecialDrops)
        {
            (string Word, int Value)[] numbers =
                [("start", rule.initNum), ("least", rule.minCount), ("most", rule.maxCount), ("every", rule.dropSpace), ("each", rule.spaceCount)];
            // The parts use the words that ReadDropRule knows. Each number stands behind its own
            // word, so those that are 0 can be dropped without shifting the rest.
            Line("drop", [
                special,
                .. numbers.Where(number => number.Value != 0).SelectMany(number => new object[] { number.Word, number.Value }),
                .. rule.relation.SelectMany(tie => new object[] { "tie", tie.Key, tie.Value.destoryCount, tie.Value.leftCount }),
            ]);
        }

        foreach ((TSpecialBlock special, AreaGenConfig area) in stage.SpecialAreaGenTypes)
        {
            // Numbers become words from the same lists in which the reader looks them up; the
            // order is special, element, shape, range.
            string element = StageWords.Name(StageWords.Elements, area.elementType);
            Line("spread", special, element, StageWords.Name(StageWords.Shapes, area.actionType), area.range);
        }
    }

    private static Position Cell(int key) => Position.CreatePosition(key);
}
