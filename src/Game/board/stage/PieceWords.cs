namespace Game.Board;

/// <summary>What stands in a cell at the start, in words: its colour, its special and a bomb's countdown.</summary>
internal static class PieceWords
{
    public static string Format(StageData stage, Position cell)
    {
        int key = cell.ToInt();
        List<string> words = [];
        if (stage.SpecialBlock.TryGetValue(key, out TSpecialBlock special))
        {
            words.Add(special.ToString());
        }

        if (stage.SpecialBlockNum.TryGetValue(key, out int number))
        {
            words.Add(StageWords.Text(number));
        }

        if (stage.ColorArray.TryGetValue(key, out int color))
        {
            words.Add(((TBlockColor)color).ToString());
        }

        return string.Join(' ', words);
    }

    /// <param name="words">The special comes before the colour, since some go by the same name.</param>
    public static void Apply(StageData stage, Position cell, string words)
    {
        int key = cell.ToInt();
        foreach (string word in words.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (char.IsAsciiDigit(word[0]) || word[0] == '-')
            {
                stage.SpecialBlockNum[key] = StageWords.Number(word);
            }
            else if (!stage.SpecialBlock.ContainsKey(key) && Enum.TryParse(word, out TSpecialBlock special))
            {
                stage.SpecialBlock[key] = special;
            }
            else
            {
                stage.ColorArray[key] = (int)StageWords.Kind<TBlockColor>(word);
            }
        }
    }
}
