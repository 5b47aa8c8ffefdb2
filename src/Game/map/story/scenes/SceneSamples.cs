using Engine.Scenes;
using Engine.Ui;

namespace Game.Map;

/// <summary>The gallery's page of the scenes around stages. One that ends is followed by the next.</summary>
public sealed class SceneSamples : StoryLeaves
{
    [NotCopied]
    private DialogTables _tables = null!;

    protected override int Count => _tables.Events.Count;

    protected override void Load() => _tables = new DialogTables();

    protected override string Show(int index)
    {
        DialogEvent shown = _tables.Events.Values.ElementAt(index);
        bool isBefore = shown.triggerPos == DialogTriggerPos.StageStart;
        Node scenery = Node.Find("Scenery")!;
        (scenery.Find("Background1")!.Active, scenery.Find("Background2")!.Active) = (!isBefore, isBefore);

        DialogScene scene = Node.GetBelow<DialogScene>()!;
        scene.Play(_tables.Groups[shown.dialogGroupNum], isBefore, scenery, () => Turn(1));
        Node.Find<Button>("SkipBtn")!.OnClick = scene.Skip;
        return $"{(isBefore ? "before" : "after")} {shown.stageNum}";
    }
}
