using Engine.Motion;
using Engine.Scenes;
using Game.App;
using Game.Board;
using Game.Play;

namespace Game.IngameUi;

/// <summary>Lifts what a line of a lesson speaks of over the mask, and lays a light behind its cells.</summary>
/// <param name="halo">Is off, and copied for each cell.</param>
internal sealed class LessonLights(Node halo)
{
    private readonly List<Node> _halos = [];
    private (StageTry Stage, FTUEData Item)? _lit;

    public void Show(StageTry stage, FTUEData item)
    {
        Hide();
        _lit = (stage, item);
        Set(stage, item, on: true);
        IEnumerable<Position> lit = item.bHighLightBackground || item.bHighLightBlock ? item.highLightPosList : [];
        foreach (Position cell in lit.Append(item.from).Distinct().Where(cell => IsOnBoard(stage, cell)))
        {
            Node light = halo.Copy();
            light.WorldPosition = stage.View.GetTransPos(cell);
            light.Find("Rim")!.Active = item.bHighLightBackground && item.highLightPosList.Contains(cell);
            light.Active = true;
            light.Get<TweenScale>()!.Restart();
            _halos.Add(light);
            stage.View.Pieces.At(cell)?.Glint();
        }
    }

    public void Hide()
    {
        if (_lit is var (stage, item))
        {
            Set(stage, item, on: false);
        }

        _lit = null;
        _halos.ForEach(light => light.Destroy());
        _halos.Clear();
    }

    private static bool IsOnBoard(StageTry stage, Position cell) => stage.Game.Area.Range.Contains(cell) && stage.Game.Area.IsUsed(cell);

    private static void Set(StageTry stage, FTUEData item, bool on)
    {
        if (item.HasSwap)
        {
            stage.Lesson.SetHighLight(on, item.from, background: false, block: true);
        }

        foreach (Position cell in item.highLightPosList.Where(cell => IsOnBoard(stage, cell)))
        {
            stage.Lesson.SetHighLight(on, cell, item.bHighLightBackground, item.bHighLightBlock);
        }

        if (item.hightLightUI == FTUEData.Goals)
        {
            Windows.Get<UIGameHead>().SetHighLight(FTUEData.Goals, on);
        }
        else if (item.hightLightUI == FTUEData.Exits)
        {
            stage.Lesson.HighLightBaskets(on);
        }
    }
}
