namespace Game.Map;

/// <summary>Stages tell no story yet.</summary>
public static class UIDialog
{
    /// <param name="action">What follows the dialog; at once, where the stage has none.</param>
    public static void TriggerDialog(int stage, DialogTriggerPos pos, Action action) => action();
}
