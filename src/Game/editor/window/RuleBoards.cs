using System.Numerics;
using Engine.Scenes;
using Engine.Ui;
using Game.Board;
using Game.BoardView;

namespace Game.Editor;

/// <summary>The pop-up boards of the drop rules: what random boxes hold, what syrup spreads, and the links of a rule to other pieces.</summary>
internal sealed class RuleBoards
{
    private const int Shapes = 4;

    /// <summary>In the order of <see cref="StageSource.BoxOutcomes"/>.</summary>
    private static readonly string[] OutcomePictures =
        ["LineBomb", "Bomb", "XBomb", "Rainbow", "Stone", "Stone2", "Stone3", "WenXiang", "Cage0", BoardNames.GetSpecialImgStr(TSpecialBlock.TimeBomb), "Item5"];

    private readonly EditorControls _controls;
    private readonly List<Node> _outcomes;
    private readonly List<Node> _elements;
    private readonly List<Node> _links;

    public RuleBoards(EditorControls controls)
    {
        _controls = controls;
        _outcomes = MakeRows("RandomBoxBoard/Random0", StageSource.BoxOutcomes, OutcomePictures);
        _elements = MakeRows("AreaGenBoard/Random0", StageSource.SpreadElements, StageSource.SpreadElements.Select(PictureOfElement));
        _links = EditorControls.Repeat(controls["LinkItem1"], GoalFields.Kinds.Select(kind => $"LinkItem{(int)kind}"), new Vector2(144, 0), 4, new Vector2(0, -48));
        foreach ((Node link, TBlockColor kind) in _links.Zip(GoalFields.Kinds))
        {
            EditorControls.Dress(link.Find("Img")!, GoalFields.IconOf(kind), 36);
        }

        controls.Click("RandomBoxOKBtn", TakeWeights);
        controls.Click("AreaGenBoardOKBtn", TakeSpread);
    }

    /// <summary>Only two specials have one.</summary>
    public void OpenBoardOf(TSpecialBlock special)
    {
        StageData stage = StageEditing.Standing;
        if (special == TSpecialBlock.RandomBox)
        {
            int[][] pairs = [.. (stage.RandBoxConfig ?? []).Chunk(2)];
            foreach ((int outcome, Node row) in _outcomes.Index())
            {
                EditorControls.SetCount(row, "Num", pairs.Where(pair => pair[0] == outcome).Sum(pair => pair[^1]));
            }

            _controls.OpenPopUp("RandomBoxBoard");
        }
        else if (special == TSpecialBlock.Syrup)
        {
            AreaGenConfig rule = stage.SpecialAreaGenTypes.GetValueOrDefault(special);
            foreach ((int index, Node row) in _elements.Index())
            {
                EditorControls.SetCount(row, "ActionType", rule.elementType == index + 1 ? rule.actionType : 0);
                EditorControls.SetCount(row, "Arange", rule.elementType == index + 1 ? rule.range : 0);
            }

            _controls.OpenPopUp("AreaGenBoard");
        }
    }

    /// <param name="links">Are changed when the board is closed. Those of a kind without a picture stay.</param>
    public void ShowDropLinkBoard(OrderedDictionary<TBlockColor, RelationConfig> links, Action changed)
    {
        foreach ((Node item, TBlockColor kind) in _links.Zip(GoalFields.Kinds))
        {
            EditorControls.SetCount(item, "DestoryNum", links.GetValueOrDefault(kind).destoryCount);
            EditorControls.SetCount(item, "LeftNum", links.GetValueOrDefault(kind).leftCount);
        }

        _controls.OpenPopUp("LinkDropBoard");
        _controls.Click("LinkDropBoardOKBtn", () =>
        {
            List<RelationConfig> typed = _links.ConvertAll(item => new RelationConfig(EditorControls.CountOf(item, "DestoryNum"), EditorControls.CountOf(item, "LeftNum")));
            foreach ((RelationConfig link, TBlockColor kind) in typed.Zip(GoalFields.Kinds))
            {
                links[kind] = link;
                if (link == default)
                {
                    links.Remove(kind);
                }
            }

            changed();
            _controls.ClosePopUp();
        });
    }

    private static string PictureOfElement(string element) => Enum.TryParse(element, out TSpecialBlock special)
        ? BoardNames.GetSpecialImgStr(special)
        : BoardNames.GetGridImgStr(Enum.Parse<GridFlag>(element));

    private List<Node> MakeRows(string pattern, IReadOnlyList<string> words, IEnumerable<string> pictures)
    {
        List<Node> rows = EditorControls.Repeat(_controls[pattern], words.Select((_, index) => $"Random{index}"), new Vector2(0, -58), 6, new Vector2(286, 0));
        foreach ((Node row, string word, string picture) in rows.Zip(words, pictures))
        {
            EditorControls.Dress(row.Find("Img")!, picture, 42);
            row.Find<Label>("Word")!.Text = word;
        }

        return rows;
    }

    private void TakeWeights()
    {
        int[] pairs = [.. _outcomes.Select((row, outcome) => new[] { outcome, EditorControls.CountOf(row, "Num") }).Where(pair => pair[1] > 0).SelectMany(pair => pair)];
        StageEditing.Instance.ChangeRule(stage => stage.RandBoxConfig = pairs.Length > 0 ? [.. pairs] : null);
        _controls.ClosePopUp();
    }

    /// <summary>The first element with a shape holds; without any, the rule stays as it is.</summary>
    private void TakeSpread()
    {
        AreaGenConfig rule = _elements.Select((row, index) => new AreaGenConfig(index + 1, EditorControls.CountOf(row, "ActionType"), EditorControls.CountOf(row, "Arange")))
            .FirstOrDefault(rule => rule.actionType > 0);
        if (rule.actionType > Shapes)
        {
            throw new FormatException("ActionType");
        }

        if (rule.actionType > 0)
        {
            StageEditing.Instance.ChangeRule(stage => stage.SpecialAreaGenTypes[TSpecialBlock.Syrup] = rule);
        }

        _controls.ClosePopUp();
    }
}
