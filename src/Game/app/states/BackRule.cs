namespace Game.App;

/// <summary>What the back key does while a window of some name can be seen.</summary>
/// <param name="Answers">The window deals with the key itself; otherwise the key does nothing.</param>
internal sealed record BackRule(string Window, bool Answers)
{
    /// <summary>Goes by the first rule whose window can be seen; false when there is none.</summary>
    public static bool Apply(IEnumerable<BackRule> rules)
    {
        foreach (BackRule rule in rules)
        {
            if (UIWindowManager.Singleton.IsVisible(rule.Window))
            {
                if (rule.Answers)
                {
                    UIWindowManager.Singleton.GetUIWindow(rule.Window)!.OnBackKey();
                }

                return true;
            }
        }

        return false;
    }
}
