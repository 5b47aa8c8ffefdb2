using System.Numerics;
using Engine.Scenes;
using Engine.Ui;

namespace Game.Cloud;

/// <summary>Holds words of the operators, whose length nobody knows: a short text stands in the middle, a long one scrolls.</summary>
public sealed class ReadingPane : Component
{
    private const float Margin = 14;

    public override TickPhase Phase => TickPhase.Behaviour;

    /// <param name="words">Translated if they are the key of a text.</param>
    public void Show(string words)
    {
        Label label = Node.GetBelow<Label>()!;
        if (Scene.Services.Texts.Has(words))
        {
            label.Key = words;
        }
        else
        {
            label.Text = words;
        }

        Node.GetBelow<ScrollView>()!.Reset();
        Place();
    }

    protected override void OnTick() => Place();

    private void Place()
    {
        Label label = Node.GetBelow<Label>()!;
        float room = Node.GetBelow<Panel>()!.ClipSize.Y - (2 * Margin);
        label.Node.Position = new Vector3(0, Math.Min(0, room - label.Height) / 2, 0);
    }
}
