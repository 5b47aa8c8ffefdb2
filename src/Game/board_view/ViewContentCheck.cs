using Engine.Motion;
using Engine.Scenes;
using Engine.Templates;

namespace Game.BoardView;

/// <summary>For the build: holds all that a live board can ask for against the content, so that no player meets a gap.</summary>
/// <param name="hasSound">Whether a sound of that name was built.</param>
public sealed class ViewContentCheck(Scene scene, TemplateStore templates, Func<string, bool> hasSound)
{
    private const string Motions = "StartObjects/CurvesManager";

    /// <summary>One line a fault.</summary>
    public List<string> Run()
    {
        Node top = scene.Create("Board");
        GameBlockArea view = templates.Create(GameBlockArea.Template, top).Get<GameBlockArea>()!;
        var motions = new NamedMotions(templates.Create(Motions, top));
        ContentNames names = NamesOf(view);
        string[] used = [.. names.Templates.Concat(names.Effects.Where(static name => name.Length > 0).Select(static name => $"Effects/{name}")).Distinct()];
        List<string> faults =
        [
            .. Missing("picture", names.Pictures, scene.Services.Pictures.Has),
            .. Missing("clip of a piece", names.Clips, view.CapsPool.Find<ClipPlayer>("BlockInstance/Piece/Block")!.Has),
            .. Missing("clip of a cell", names.CellClips, view.CellObjects.GetBelow<ClipPlayer>()!.Has),
            .. Missing("curve", names.Curves, motions.Curves.ContainsKey),
            .. Missing("template", used, templates.Has),
            .. Missing("sound", names.Sounds, hasSound),

            // Templates ask for more in their turn.
            .. new TemplateCheck(scene, templates, hasSound).Run([GameBlockArea.Template, Motions, .. used.Where(templates.Has)], languages: []),
        ];
        top.Destroy();
        return faults;
    }

    private static ContentNames NamesOf(GameBlockArea view)
    {
        var names = new ContentNames();
        names.AddBoardNames();
        BoardSounds.NameContent(names);
        foreach (BoardShow show in view.Shows)
        {
            show.NameContent(names);
        }

        return names;
    }

    private static IEnumerable<string> Missing(string kind, IEnumerable<string> names, Func<string, bool> has) =>
        names.Distinct().Where(name => name.Length > 0 && !has(name)).Select(name => $"the board: there is no {kind} {name}");
}
