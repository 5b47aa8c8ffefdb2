using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Loop;
using Engine.Scenes;
using Engine.Templates;
using Engine.Ui;
using Foundation;
using Game.App;
using Game.Config;
using Game.OutOfReach;

namespace Game.Tests.App;

public sealed class WidgetTests : TestGame
{
    private readonly Scene _scene;
    private readonly MainLoop _loop;

    public WidgetTests()
    {
        _scene = new Scene(new Services { Clock = Clock, Workers = new Workers(inPlace: true) });
        _loop = new MainLoop(_scene);
    }

    [Fact]
    public void CellsAreCopiedOnceAndHiddenWhileThereAreTooMany()
    {
        Node grid = Make("Grid\n    Cell");
        var cells = new CellList(grid.Children[0]);
        Assert.Empty(cells.Show(0));
        Node[] three = cells.Show(3);
        Assert.Equal(three[..2], cells.Show(2));
        Assert.Equal([true, true, false], grid.Children.Select(cell => cell.Active));
        Assert.Equal([new(-0.5f, 0.5f), new(0.5f, 0.5f), new Vector2(0, -0.5f)], Enumerable.Range(0, 3).Select(i => CellList.Centred(i, 3, columns: 2)));
    }

    [Fact]
    public void AListMakesARowForEachItemAndTellsWhenTheChosenOneGoes()
    {
        var window = new UIWindow
        {
            UIObject = Make("""
                Window
                    List
                        + Grid columns=1 cellHeight=10
                        Row
                """),
        };
        var list = new UIGridController<UIGridItem>(window, "List", "Row");
        var choices = new List<int?>();
        list.OnSelected += item => choices.Add(item?.Id);
        var items = Enumerable.Range(0, 5).Select(_ => new UIGridItem()).ToList();

        list.SetDataSource(items, pageSize: 2);
        Assert.Equal([true, true, false, false, false], items.Select(item => item.Transform_Prop.Active));
        Assert.Equal([5f, -5f], items.Take(2).Select(item => item.Transform_Prop.Position.Y));

        UIGridItem chosen = items[1];
        list.SelectedItem = chosen;
        list.Remove(chosen);
        list.Remove(chosen);
        Assert.Equal([1, null], choices);
        Assert.True(chosen.Transform_Prop.Destroyed);

        list.RemoveAll();
        var late = new UIGridItem();
        list.AddItem(late);
        Assert.Equal(["Row", "Row_5"], window.GetChild("List").Children.Select(row => row.Name));
    }

    [Fact]
    public void AGroupPlacesItsObjectsAndHidesThoseWithoutAnEntry()
    {
        Node root = Make("""
            Goals
                + UIGroupTransform linkTrans="A B C"
                    - groupDatas pos="1,1 2,2 3,3" scale="2,2 3,3,3"
                    - groupDatas pos="5,5"
                A
                B
                C
            """);
        UIGroupTransform group = root.Get<UIGroupTransform>()!;

        group.Effect(0);
        Assert.Equal(default, root.Find("A")!.Position);

        group.SetGroup(0);
        Assert.Equal([true, true, false], root.Children.Select(child => child.Active));
        Assert.Equal(new Vector3(3), root.Find("B")!.Scale);

        group.SetGroup(1);
        Assert.Equal([true, false, false], root.Children.Select(child => child.Active));
        Assert.Equal(new Vector3(5, 5, 0), root.Find("A")!.Position);

        group.SetGroup(2);
        Assert.Contains("UIGroupTransform 索引设置错误!", Assert.Single(Errors));
    }

    [Theory]
    [InlineData(SkinName.Tinselbay, Language.English, "#954330", 30, 1, true)]
    [InlineData(SkinName.Marbletwist, Language.Chinese, "#fffdca", 20, 2, true)]
    [InlineData(SkinName.Velvetrune, Language.German, "#123456", 24, 2, false)]
    public void LabelsDressForEditionAndLanguage(SkinName edition, Language language, string color, float size, float edge, bool gradient)
    {
        GameEnviroment.Load(ConfigFiles.ContentFolder, edition);
        GameEnviroment.Instance.CurLanguage = language;
        Node root = Make("""
            Texts
                Colored
                    + Label color=#123456
                    + LabelColor
                Styled
                    + Label
                    + LabelLocalizeStyle
                        - english fontSize=30 color=#010203
                        - chinese fontSize=20
                Headline
                    + Label
                    + LabelFont2Localize englishFontSize=50
                OnlyHere
                    + HideByEnglish
            """);
        _loop.Tick();

        Assert.Equal(Rgba.Parse(color), root.Find<Label>("Colored")!.Color);
        Assert.Equal(size, root.Find<Label>("Styled")!.FontSize);
        Label headline = root.Find<Label>("Headline")!;
        Assert.Equal((edge, gradient), (headline.EffectDistance.X, headline.ApplyGradient));
        Assert.Equal(language == Language.Chinese ? 50 : 24, headline.FontSize);
        Assert.Equal(language != Language.English, root.Find("OnlyHere")!.Active);
    }

    [Fact]
    public void AWaitingSignStartsItsPartsTogetherAgainAndAgain()
    {
        Node root = Make("""
            Wait
                + LoadingAnim animInterval=0.9
                Dot
                    + TweenPosition from=0,0 to=10,0 duration=0.5
                Rest
            """);
        Node dot = root.Find("Dot")!;
        root.Get<LoadingAnim>()!.Play(0.5f);

        var places = new List<float>();
        for (int i = 0; i < 7; i++)
        {
            places.Add(dot.Position.X);
            Play(0.25);
        }

        Assert.Equal([0f, 0f, 0f, 5f, 10f, 10f, 0f], places.Select(place => MathF.Round(place / 5) * 5));
    }

    private Node Make(string template)
    {
        File.WriteAllText(Path.Combine(Folder, "Made.txt"), template);
        return new TemplateStore(Folder, new ComponentTypes(typeof(UIWindow).Assembly)).Create("Made", _scene.Root);
    }

    private void Play(double seconds)
    {
        for (int left = Ticks.FromSeconds(seconds); left > 0; left--)
        {
            _loop.Tick();
        }
    }
}
