using Engine.Device;
using Engine.Gallery;
using Engine.Loop;
using Engine.Scenes;
using Engine.Templates;
using Game.Config;

namespace Game.App;

/// <summary>The gallery with the game's templates, texts and tables, but without the game: for a person and for a script.</summary>
public static class GameGallery
{
    /// <param name="page">The page or template to look at; an empty one begins with the first page.</param>
    public static TemplateGallery Open(string page, Scene scene, MainLoop loop, IWindow window, SkinName? edition, Language? language)
    {
        BaseAppLauncher.LoadEnviroment(scene.Services, edition, language);
        CapsConfig.Reload();
        var gallery = new TemplateGallery(scene, window, ConfigFiles.ContentFolder, new ComponentTypes(typeof(GameGallery).Assembly), Enum.GetNames<Language>());
        gallery.Open(page);
        loop.Frame = gallery.Update;
        return gallery;
    }
}
