using System.Numerics;
using Engine.Scenes;
using Engine.Ui;

namespace Game.Cloud;

/// <summary>Holds words of the operators, whose length nobody knows: a short text stands in the middle, a long one scrolls.</summary>
public sealed class ReadingPane : Component
{
    private const float Margin = 14;

    public override TickPhase Phase => TickPhase.Behaviour;

    private Label Label => field ??= Node.GetBelow<Label>()!;

    private Panel Panel => field ??= Node.GetBelow<Panel>()!;

    /// <param name="words">Translated if they are the key of a text.</param>
    public void Show(string words)
    {
        if (Scene.Services.Texts.Has(words))
        {
            Label.Key = words;
        }
        else
        {
            Label.Text = words;
        }

        Node.GetBelow<ScrollView>()!.Reset();
        Place();
    }

    protected override void OnTick() => Place();

    private void Place()
    {
        float room = Panel.ClipSize.Y - (2 * Margin);
        Label.Node.Position = new Vector3(0, Math.Min(0, room - Label.Height) / 2, 0);
    }
}
