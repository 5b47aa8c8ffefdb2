using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Board;
using Game.BoardView;
using Game.Config;
using Game.IngameUi;

namespace Game.Map;

/// <summary>The board before a stage: dresses for its kind, and lets its goals and stars appear.</summary>
public sealed class StageInfoBoard : Component
{
    private const int AllStars = 3;
    private const float StarInterval = 0.15f;

    /// <summary>Where the goals stand, by how many there are.</summary>
    private static readonly float[][] GoalPlaces = [[], [0], [-35, 35], [-70, 0, 70], [-100, -35, 35, 100]];

    [NotCopied]
    private EffectScope? _effects;

    private StagePreview _stage = new(0, [], 0);

    public bool IsRevealing => Effects.IsBusy;

    private EffectScope Effects => _effects ??= new EffectScope(Child("Effects"));

    /// <summary>All but goals and stars, which wait for <see cref="Reveal"/>.</summary>
    public void Show(StagePreview stage)
    {
        _stage = stage;
        Stop();
        Dress();
        ShowStars();
        ShowGoals();
    }

    public void Reveal()
    {
        for (int goal = 1; goal <= _stage.Goals.Length; goal++)
        {
            Effects.AddTweenerAnim("UICollectTarget", Child($"TargetItem{goal}"));
        }

        for (int star = 1; star <= _stage.Stars && !_stage.IsOfFestival; star++)
        {
            Effects.AddTweenerAnim("StageInfoStar1", Child($"Star{star}"), (star - 1) * StarInterval, star == AllStars ? Sparkle : null);
        }
    }

    public void Stop() => Effects.Clear();

    private Node Child(string name) => Node.Find(name)!;

    private void Sparkle() => Child("StarFlash").Active = true;

    private void Dress()
    {
        bool hard = _stage is { IsHard: true, IsOfFestival: false };
        Child("StarBoard").Active = !hard && !_stage.IsOfFestival;
        Child("StarBoard1").Active = Child("Thorns").Active = hard;
        Child("ActivityStarBoard").Active = Child("ActivityTitle").Active = _stage.IsOfFestival;
        Child("UIStageInfoRiddle").Active = _stage.IsRiddle;

        Sprite title = Node.Find<Sprite>("WindowTitle")!;
        title.Node.Active = !_stage.IsOfFestival && !_stage.IsRiddle;
        RibbonInks.Dye(title, hard);
        Node.Find<Label>("StageLabel")!.EffectColor = _stage.IsRiddle ? RibbonInks.Riddle
            : _stage.IsOfFestival ? RibbonInks.Festival
            : hard ? RibbonInks.Hard : RibbonInks.Plain;

        Node.Find<Sprite>("PlayBtn")!.Picture = hard ? "btn-play-devil" : "BtnPlay";
        Node.Find<Label>("PlayBtn/Label")!.EffectColor = hard ? RibbonInks.Hard : RibbonInks.Festival;
        if (GameEnviroment.Instance.CurSkin == SkinName.Dunmere)
        {
            Node.Find<Sprite>("WindowBg")!.Picture = hard ? "BoardMain" : "BoardStart";
        }
    }

    private void ShowStars()
    {
        Child("StarFlash").Active = false;
        Child("StarPanel").Active = !_stage.IsOfFestival;
        Child("ActivityStarPanel").Active = _stage.IsOfFestival;
        for (int star = 1; star <= AllStars; star++)
        {
            Child($"Star{star}").Active = false;
            Child($"ActivityStar{star}").Active = star <= _stage.Stars;
            Child($"Horn{star}").Active = star > _stage.Stars;
        }
    }

    private void ShowGoals()
    {
        for (int slot = 1; slot <= StageData.GoalSlots; slot++)
        {
            Child($"TargetItem{slot}").Active = false;
        }

        for (int i = 0; i < _stage.Goals.Length; i++)
        {
            Goal goal = _stage.Goals[i];
            Node item = Child($"TargetItem{i + 1}");
            item.LocalPositionX(GoalPlaces[_stage.Goals.Length][i]);
            item.Find<Sprite>("Icon")!.Picture = goal.Picture;
            item.Find<Label>("Count")!.Write($"{goal.Count}");
        }

        Label score = Node.Find<Label>("TargetScore")!;
        score.Node.Active = _stage is { Goals: [], Score: > 0 };
        score.SetKey("StageInfoScore", _stage.Score);
    }
}
