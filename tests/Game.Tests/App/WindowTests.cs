using Engine;
using Engine.Cameras;
using Engine.Loop;
using Engine.Scenes;
using Engine.Templates;
using Engine.Ui;
using Foundation;
using Game.App;

namespace Game.Tests.App;

public sealed class WindowTests : TestGame
{
    private readonly Scene _scene;
    private readonly MainLoop _loop;
    private readonly UIWindowManager _manager;
    private readonly List<string> _order = [];

    public WindowTests()
    {
        _scene = new Scene(new Services { Clock = Clock, Workers = new Workers(inPlace: true) });
        _loop = new MainLoop(_scene) { Frame = () => UIWindowManager.Singleton.Update() };
        _manager = new UIWindowManager(new ResourceManager(new TemplateStore(Folder, new ComponentTypes(typeof(UIWindow).Assembly))), Root("GameRoot"), Root("UIRoot"));
        Template("Plain", "Plain\n    Label\n        + Label");
        Template("Moving", "Moving\n    Board\n        + Sprite width=10 height=10\n        + BoxCollider\n        + ShowSimpleUIEffect duration=0.1");
    }

    [Fact]
    public void AWindowWithoutEffectsIsShownAndHiddenWithinTheCall()
    {
        var window = _manager.CreateWindow<Plain>();
        Assert.Same(window, _manager.CreateWindow<Plain>());
        window.Order = _order;
        _manager.WindowShowedCallBack += name => _order.Add($"told of {name}");

        window.ShowWindow(() => _order.Add("shown"));
        window.ShowWindow(() => _order.Add("shown already"));
        window.HideWindow(() => _order.Add("hidden"));

        Assert.Equal(["OnPreShow", "OnShow", "shown", "told of Plain", "shown already", "OnHide", "hidden"], _order);
        Assert.Equal(UIWindowStateEnum.Hide, window.uiWindowState);
    }

    [Fact]
    public void EffectsTakeTheirTimeAndAreCutShortByTheirOpposite()
    {
        UIWindow window = _manager.CreateWindow("Moving", UIWindowManager.Anchor.Center, bOnGameCamera: false)!;
        Node board = window.UIObject.Find("Board")!;
        Assert.Equal(0.1f, board.Scale.X);

        window.ShowWindow(() => _order.Add("shown"));
        window.ShowWindow(() => _order.Add("and the next who asked"));
        Ticks(3);
        Assert.Equal(UIWindowStateEnum.PlayingShowEffect, window.uiWindowState);
        Assert.InRange(board.Scale.X, 0.2f, 0.9f);
        Ticks(6);
        Assert.Equal(UIWindowStateEnum.Show, window.uiWindowState);
        Assert.Equal(1, board.Scale.X);

        window.HideWindow(() => _order.Add("hidden"));
        Ticks(2);
        Assert.True(window.UIObject.Active);
        window.ShowWindow();
        Ticks(10);

        Assert.Equal(["shown", "and the next who asked", "hidden"], _order);
        Assert.Equal(1, board.Scale.X);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    [InlineData(8)]
    [InlineData(14)]
    public void AWindowThatTurnsRoundOnItsWayNeverLeaps(int ticks)
    {
        Template("Sliding", "Sliding\n    Board\n        + ShowSimpleUIEffect from=0,-200 duration=0.4 forwardPositionAnimationCurve=EaseOut");
        UIWindow window = _manager.CreateWindow("Sliding", UIWindowManager.Anchor.Center, bOnGameCamera: false)!;
        Node board = window.UIObject.Find("Board")!;
        window.ShowWindow();
        Slide(ticks);
        window.HideWindow(bShowEffect: true);
        Slide(ticks / 2);
        window.ShowWindow();
        Slide(30);
        Assert.Equal((UIWindowStateEnum.Show, 0), (window.uiWindowState, board.Position.Y));

        window.HideWindow(bShowEffect: true);
        Slide(10);
        Assert.Equal(-100, board.Position.Y, 10f);

        void Slide(int count)
        {
            for (; count > 0; count--)
            {
                float before = board.Position.Y;
                Ticks(1);
                Assert.InRange(Math.Abs(board.Position.Y - before), 0, 21);
            }
        }
    }

    [Fact]
    public void WhatStepsBackLiesLowerForAsLongAsItGoes()
    {
        UIWindow window = _manager.CreateWindow("Moving", UIWindowManager.Anchor.Center, bOnGameCamera: false)!;
        Panel panel = window.UIObject.Find("Board")!.GetOrAdd<Panel>();
        panel.Depth = 300;
        foreach (int ticks in (int[])[2, 20])
        {
            window.ShowWindow();
            Ticks(10);
            Assert.Equal(300, panel.Depth);
            window.StepBack();
            window.StepBack();
            Assert.Equal(299, panel.Depth);
            Ticks(ticks);
        }

        Assert.Equal((UIWindowStateEnum.Hide, 300), (window.uiWindowState, panel.Depth));
    }

    [Fact]
    public void ABoardIsSeenWhenTheLastOneCanNoLongerBeRead()
    {
        string[] names = ["First", "Second"];
        foreach (string name in names)
        {
            Template(name, $"{name}\n    Board\n        + Sprite width=10 height=10\n        + ShowSimpleUIEffect takesTurns duration=0.2 startAlpah=0");
        }

        UIWindow[] windows = Array.ConvertAll(names, name => _manager.CreateWindow(name, UIWindowManager.Anchor.Center, bOnGameCamera: false)!);
        windows[0].ShowWindow();
        Ticks(1);
        Assert.InRange(AlphaOf(windows[0]), 0.01f, 1);
        Ticks(20);

        windows[0].StepBack();
        windows[1].ShowWindow();
        for (int tick = 0; tick < 10; tick++)
        {
            Assert.False(AlphaOf(windows[0]) > 0.4f && AlphaOf(windows[1]) > 0);
            Ticks(1);
        }

        Ticks(10);
        Assert.Equal((UIWindowStateEnum.Hide, UIWindowStateEnum.Show, 1), (windows[0].uiWindowState, windows[1].uiWindowState, AlphaOf(windows[1])));

        static float AlphaOf(UIWindow window) => window.UIObject.Find("Board")!.Get<Widget>()!.Alpha;
    }

    [Fact]
    public void AWindowHiddenAtOnceAppearsFromItsBeginningAgain()
    {
        UIWindow window = _manager.CreateWindow("Moving", UIWindowManager.Anchor.Center, bOnGameCamera: false)!;
        window.ShowWindow();
        Ticks(10);
        window.HideWindow(bShowEffect: false);
        Assert.False(window.UIObject.Active);

        window.ShowWindow();

        Assert.Equal(0.1f, window.UIObject.Find("Board")!.Scale.X, 0.001f);
    }

    [Fact]
    public void ADestroyedWindowIsSavedByWhoAsksForItInTime()
    {
        var window = _manager.CreateWindow<Plain>();
        Ticks(1);
        _manager.DestroyWindow(window, immediately: false);
        Assert.Same(window, _manager.CreateWindow<Plain>());
        Ticks(1);
        Assert.Same(window, _manager.GetUIWindow("Plain"));

        _manager.DestroyWindow(window, immediately: false);
        Ticks(1);
        Assert.Null(_manager.GetUIWindow("Plain"));
        Assert.True(window.UIObject.Destroyed);
    }

    [Fact]
    public void WhatATemplateLacksIsLoggedAndNobodyWaitsForIt()
    {
        var window = _manager.CreateWindow<Bare>();
        window.ShowWindow(() => _order.Add("shown"));

        Assert.Equal(["shown"], _order);
        Assert.Equal(["Load prefab name = Bare Error ", "window lacks an object: window Bare, object PlayBtn", "window lacks a component: window Bare, object PlayBtn, component Button"], Errors);
    }

    private void Ticks(int count)
    {
        for (int i = 0; i < count; i++)
        {
            _loop.Tick();
        }
    }

    private Node Root(string name)
    {
        Node root = _scene.Create(name);
        root.Add<UiRoot>();
        root.Add<Camera>();
        return root;
    }

    private void Template(string name, string content)
    {
        Directory.CreateDirectory(Path.Combine(Folder, "UIPerfab"));
        File.WriteAllText(Path.Combine(Folder, "UIPerfab", $"{name}.txt"), content);
    }

    private sealed class Plain : UIWindow
    {
        public List<string>? Order { get; set; }

        public override void OnPreShow() => Order?.Add(nameof(OnPreShow));

        public override void OnShow() => Order?.Add(nameof(OnShow));

        public override void OnHide() => Order?.Add(nameof(OnHide));
    }

    private sealed class Bare : UIWindow
    {
        public override void OnCreate() => AddButtonClick("PlayBtn", () => { });
    }
}
