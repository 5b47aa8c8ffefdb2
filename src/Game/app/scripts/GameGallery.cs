using Engine.Cameras;
using Engine.Device;
using Engine.Gallery;
using Engine.Loop;
using Engine.Scenes;
using Engine.Templates;
using Engine.Ui;
using Game.BoardView;
using Game.Config;

namespace Game.App;

/// <summary>The gallery with the game's templates, texts, tables and effect engines, but without the game: for a person and for a script.</summary>
public static class GameGallery
{
    /// <summary>Above the page, below the gallery's bar.</summary>
    private const int EffectsOrder = 50;

    /// <param name="page">The page or template to look at; an empty one begins with the first page.</param>
    public static TemplateGallery Open(string page, Scene scene, MainLoop loop, IWindow window, SkinName? edition, Language? language)
    {
        BaseAppLauncher.LoadEnviroment(scene.Services, edition, language);
        CapsConfig.Reload();
        var types = new ComponentTypes(typeof(GameGallery).Assembly);
        Action effects = StartEffects(scene, types);
        var gallery = new TemplateGallery(scene, window, ConfigFiles.ContentFolder, types, Enum.GetNames<Language>());
        gallery.Open(page);
        loop.Frame = gallery.Update + effects;
        return gallery;
    }

    /// <returns>Their work of a frame.</returns>
    private static Action StartEffects(Scene scene, ComponentTypes types)
    {
        _ = new ResourceManager(new TemplateStore(Path.Combine(ConfigFiles.ContentFolder, "Templates"), types));
        _ = new GameObjectPool(scene);
        Node root = scene.Create("GalleryEffects");
        root.Add<Camera>().Order = EffectsOrder;
        Node corner = root.Add<UiRoot>().Anchor(Pivot.TopLeft);
        return (Action)Timer.Update + new CameraEffectManager().Update + new FlyEffectManager(corner, corner).Update + new UIDrawer(_ => corner).Update;
    }
}
