using Engine.Cameras;
using Engine.Scenes;
using Engine.Ui;
using Foundation;

namespace Game.App;

/// <summary>
/// Knows every window by its name. Makes it from its template when it is first asked for, keeps it while it
/// is hidden, and brings it up to date while it can be seen.
/// </summary>
public sealed class UIWindowManager
{
    private static readonly Dictionary<string, Type> Classes = typeof(UIWindow).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(UIWindow)) && !type.IsAbstract)
        .ToDictionary(type => type.Name);

    private readonly ResourceManager _resources;
    private readonly Dictionary<string, UIWindow> _windowMap = [];
    private readonly List<UIWindow> _windowList = [];

    /// <summary>Made since the last frame. They join the others at its end, so that the list stands still meanwhile.</summary>
    private readonly Dictionary<string, UIWindow> _windowToAddMap = [];
    private readonly Dictionary<string, UIWindow> _windowToRemoveList = [];
    private readonly Node _gameRoot;
    private readonly Node _uiRoot;
    private readonly DesignScreen _screen;
    private bool _hasMadeWindow;

    /// <param name="gameRoot">The interface that is seen together with the board.</param>
    /// <param name="uiRoot">The one above it.</param>
    public UIWindowManager(ResourceManager resources, Node gameRoot, Node uiRoot)
    {
        Only<UIWindowManager>.Set(this);
        _resources = resources;
        _gameRoot = gameRoot;
        _uiRoot = uiRoot;
        GameCamera = gameRoot.GetBelow<Camera>()!;
        UICamera = uiRoot.GetBelow<Camera>()!;
        _screen = uiRoot.Scene.Services.Screen;
        _screen.Resized += OnScreenChanged;
    }

    /// <summary>Where on the screen a window hangs, whatever the screen's shape.</summary>
    public enum Anchor
    {
        Center,
        TopLeft,
        Top,
        TopRight,
        Left,
        Right,
        BottomLeft,
        Bottom,
        BottomRight,
    }

    public static UIWindowManager Singleton => Only<UIWindowManager>.Needed;

    /// <summary>Told the class of each window that is fully shown.</summary>
    public event Action<string>? WindowShowedCallBack;

    public Camera GameCamera { get; }

    public Camera UICamera { get; }

    /// <summary>Seconds on the scene's clock. Until then the next board in the middle of the screen isn't seen.</summary>
    public double BoardLegibleUntil { get; set; }

    /// <summary>All windows that can be seen or asked for, in the order in which they were made.</summary>
    public IEnumerable<UIWindow> Windows => _windowList.Concat(_windowToAddMap.Values);

    public Node GameAnchorObject(Anchor anchor) => FindAnchor(_gameRoot, anchor);

    public Node UIAnchorObject(Anchor anchor) => FindAnchor(_uiRoot, anchor);

    /// <summary>The window of a class; it is made if there is none.</summary>
    public T CreateWindow<T>()
        where T : UIWindow, new() => (T)CreateWindow(typeof(T));

    /// <summary>Any window by its name: that of a class, or else of a template in the middle of the screen.</summary>
    public UIWindow CreateWindow(string name) =>
        Classes.TryGetValue(name, out Type? type) ? CreateWindow(type) : CreateWindow(name, Anchor.Center, bOnGameCamera: false)!;

    private UIWindow CreateWindow(Type type)
    {
        if (FindForCreation(type.Name) is { } existing)
        {
            return existing;
        }

        UIWindow window = Add(type, type.Name);
        SetCamera(window, window.GetDefaultCamera());
        if (window.IsCreateFromPrefab())
        {
            CreatePrefab(window, window.GetDefaultAnchor());
        }
        else
        {
            CreatFromExistObj(window);
        }

        return window;
    }

    /// <summary>A window by the name of its template; null if the name belongs to a window of another class.</summary>
    public T? CreateWindow<T>(string prefabName, Anchor UIAnchor, bool bOnGameCamera, bool bFromPrefab = true)
        where T : UIWindow, new()
    {
        if (FindForCreation(prefabName) is { } existing)
        {
            return existing as T;
        }

        UIWindow window = Add(typeof(T), prefabName);
        SetCamera(window, bOnGameCamera ? UIWindow.WindowCamera.GameCamera : UIWindow.WindowCamera.UICamera);
        if (bFromPrefab)
        {
            CreatePrefab(window, UIAnchor);
        }
        else
        {
            CreatFromExistObj(window);
        }

        return (T)window;
    }

    /// <summary>A window that is only a template: a mask, a flash, a banner.</summary>
    public UIWindow? CreateWindow(string prefabName, Anchor UIAnchor, bool bOnGameCamera, bool bFromPrefab = true) =>
        CreateWindow<UIWindow>(prefabName, UIAnchor, bOnGameCamera, bFromPrefab);

    public UIWindow? GetUIWindow(string windowName) =>
        _windowMap.GetValueOrDefault(windowName) ?? _windowToAddMap.GetValueOrDefault(windowName);

    /// <summary>The window of a class; it is made if there is none.</summary>
    public T GetUIWindow<T>()
        where T : UIWindow, new() => GetUIWindowIfExist<T>() ?? CreateWindow<T>();

    public T? GetUIWindowIfExist<T>()
        where T : UIWindow => GetUIWindow(typeof(T).Name) as T;

    /// <summary>The objects of a window's template, which no window owns. None, with an error, if there is no such template.</summary>
    public Node? InstancePreb(string prefabName) => _resources.InstanceUI(prefabName, _uiRoot.Scene.Root);

    /// <summary>Whether a window of that name exists or could be made.</summary>
    public bool Knows(string name) => Classes.ContainsKey(name) || _resources.HasUI(name) || GetUIWindow(name) is not null;

    public bool IsVisible(string str) => _windowMap.TryGetValue(str, out UIWindow? window) && window.Visible;

    public bool IsVisible<T>()
        where T : UIWindow => IsVisible(typeof(T).Name);

    /// <summary>Of the windows that are meant, the one that lies above all others in sight.</summary>
    public UIWindow? Topmost(Func<UIWindow, bool> isMeant) =>
        Windows.Where(window => window.Visible && isMeant(window)).MaxBy(static window => window.UIObject.Get<Panel>()?.Depth);

    /// <summary>Shown, and no longer on its way in or out.</summary>
    public bool IsShowState<T>()
        where T : UIWindow => _windowMap.GetValueOrDefault(typeof(T).Name)?.uiWindowState == UIWindowStateEnum.Show;

    /// <summary>Moves a window into the other interface, below its default anchor.</summary>
    public void MoveWindowToCamera(UIWindow pWindow, UIWindow.WindowCamera camera)
    {
        SetCamera(pWindow, camera);
        pWindow.SetAnchor(AnchorOf(pWindow, pWindow.GetDefaultAnchor()));
    }

    /// <param name="immediately">False leaves the window alive until the end of the frame; asking for it saves it.</param>
    public void DestroyWindow(UIWindow pWindow, bool immediately = true)
    {
        if (!immediately)
        {
            _windowToRemoveList[pWindow.prefabName] = pWindow;
            return;
        }

        Log.Info($"Window Destoryed, name = {pWindow.prefabName}");
        Guard.Run($"the end of {pWindow.prefabName}", pWindow.OnDestory);
        pWindow.ReleaseWindow();
        _windowMap.Remove(pWindow.prefabName);
        _windowToAddMap.Remove(pWindow.prefabName);
        _windowToRemoveList.Remove(pWindow.prefabName);
        _windowList.Remove(pWindow);
    }

    /// <param name="except">Names of classes.</param>
    public void DestroyInvisibleWindow(HashSet<string> except)
    {
        foreach (UIWindow window in _windowList.ToArray())
        {
            if (!window.Visible && !except.Contains(window.GetType().Name))
            {
                DestroyWindow(window);
            }
        }
    }

    /// <summary>Once a frame.</summary>
    public void Update()
    {
        for (int i = 0; i < _windowList.Count; i++)
        {
            UIWindow window = _windowList[i];
            if (window.Visible)
            {
                window.Updating!.Run();
            }
        }

        if (_windowToAddMap.Count > 0)
        {
            foreach ((string name, UIWindow window) in _windowToAddMap)
            {
                _windowMap.Add(name, window);
                _windowList.Add(window);
            }

            _windowToAddMap.Clear();
        }

        if (_windowToRemoveList.Count > 0)
        {
            foreach (UIWindow window in _windowToRemoveList.Values.ToArray())
            {
                DestroyWindow(window);
            }
        }
    }

    internal void WindowShowed(string param)
    {
        Guard.Run("following the windows", () => WindowShowedCallBack?.Invoke(param));
        if (_hasMadeWindow)
        {
            // Now that it stands still. Else new windows pile up for one long collection, which comes just as the next is made.
            _hasMadeWindow = false;
            _uiRoot.Scene.Services.Workers.RunAhead(static () => GC.Collect(generation: 1));
        }
    }

    private static Node FindAnchor(Node root, Anchor anchor) => root.Get<UiRoot>()!.Anchor(Enum.Parse<Pivot>(anchor.ToString()));

    private static void Prepare(UIWindow window)
    {
        window.DoHideWindow();
        Guard.Run($"creating {window.prefabName}", window.OnCreate);
        window.AfterCreate();
    }

    private UIWindow? FindForCreation(string name) =>
        _windowToRemoveList.Remove(name, out UIWindow? saved) ? saved : GetUIWindow(name);

    /// <summary>Registered before its objects exist, so that it can already be found while it is made.</summary>
    private UIWindow Add(Type type, string name)
    {
        var window = (UIWindow)Activator.CreateInstance(type)!;
        window.prefabName = name;
        window.Updating = new GuardedWork($"the update of {name}", window.OnUpdate);
        _windowToAddMap.Add(name, window);
        _hasMadeWindow = true;
        return window;
    }

    private void SetCamera(UIWindow window, UIWindow.WindowCamera camera)
    {
        window.CurWindowCamera = camera;
        window.CurCamera = camera == UIWindow.WindowCamera.GameCamera ? GameCamera : UICamera;
    }

    private Node AnchorOf(UIWindow window, Anchor anchor) =>
        window.CurWindowCamera == UIWindow.WindowCamera.GameCamera ? GameAnchorObject(anchor) : UIAnchorObject(anchor);

    /// <summary>A window without a template is an empty one, so that nobody waits for it in vain.</summary>
    private void CreatePrefab(UIWindow window, Anchor anchor)
    {
        Node parent = AnchorOf(window, anchor);
        window.UIObject = _resources.CreateUI(window.prefabName, parent);
        window.SetAnchor(parent);
        Prepare(window);
    }

    private void CreatFromExistObj(UIWindow window)
    {
        Node? existing = _uiRoot.Scene.Find(window.prefabName);
        if (existing is null)
        {
            Log.Error($"Find gameObject name = {window.prefabName} Error ");
        }

        window.UIObject = existing ?? AnchorOf(window, Anchor.Center).AddChild(window.prefabName);
        Prepare(window);
    }

    private void OnScreenChanged()
    {
        foreach (UIWindow window in Windows.ToArray())
        {
            Guard.Run($"laying out {window.prefabName}", window.OnScreenChanged);
        }
    }
}
