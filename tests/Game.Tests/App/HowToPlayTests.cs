using Game.App;
using Game.Board;

namespace Game.Tests.App;

public sealed class HowToPlayTests : HeadlessGame
{
    /// <summary>What each page has to show: specials that come up and go off, layers that are taken away.</summary>
    private static readonly string[] Shown =
    [
        "",
        "EatLineDir0",
        "Bomb",
        "Rainbow",
        "Bomb EatLineDir1",
        "Jelly Stone",
        "Nut",
    ];

    [Fact]
    public void EveryPagePlaysItsRule()
    {
        StartAtTitle();
        Click("UILogin", "SettingBtn");
        PlayUntil("UISetting");
        Click("UISetting", "HelpBtn");
        PlayUntil("UIHowToPlay");

        foreach (string expected in Shown)
        {
            List<LessonBoard> lessons = WindowManager.GetUIWindow("UIHowToPlay")!.UIObject.AllBelow<LessonBoard>();
            Assert.Equal(expected, Watch(Assert.Single(lessons, lesson => lesson.Running)));
            Click("UIHowToPlay", "NextBtn");
        }

        Assert.True(WindowManager.GetUIWindow("UIHowToPlay")!.GetChild("Help1").Active);
        Click("UIHowToPlay", "PreBtn");
        Assert.True(WindowManager.GetUIWindow("UIHowToPlay")!.GetChild("Help7").Active);
        PressEscape();
        Assert.Equal("UISetting", PopUp);
        Assert.Empty(Faults);
    }

    /// <summary>Looks on until the lesson begins anew, and tells what was there at some time and is gone at the end.</summary>
    private string Watch(LessonBoard lesson)
    {
        Play(0.1);
        BoardGame game = lesson.Game!;
        var seen = new SortedSet<string>(StringComparer.Ordinal);
        SortedSet<string> present = [];
        for (int i = 0; lesson.Game == game; i++)
        {
            Assert.True(i < 1000, "the lesson never ends");
            present = new SortedSet<string>(SpecialsOf(game), StringComparer.Ordinal);
            seen.UnionWith(present);
            Loop.Tick();
        }

        Assert.Equal(TGameFlow.EGameState_Playing, game.Flow);
        seen.ExceptWith(present);
        return string.Join(' ', seen.Concat(LayersTaken(game)).Order(StringComparer.Ordinal));
    }

    private static IEnumerable<string> SpecialsOf(BoardGame game)
    {
        foreach (Position cell in game.Area.Range)
        {
            if (game.Area.GetBlock(cell) is { special: not TSpecialBlock.Normal } piece)
            {
                yield return piece.special.ToString();
            }
        }
    }

    private static IEnumerable<string> LayersTaken(BoardGame game)
    {
        foreach (GridFlag layer in (GridFlag[])[GridFlag.Jelly, GridFlag.Stone])
        {
            if (Count(game.Area.PlayingStageData, layer) < Count(game.Area.Stage, layer))
            {
                yield return layer.ToString();
            }
        }

        int Count(ReadOnlyStage stage, GridFlag layer)
        {
            int count = 0;
            foreach (Position cell in game.Area.Range)
            {
                count += stage.CheckFlag(cell, layer) ? 1 : 0;
            }

            return count;
        }
    }
}
