namespace Game.App;

/// <summary>Whose the back key is while a window can be seen.</summary>
public enum BackKey
{
    /// <summary>The window's, if it is the pop-up.</summary>
    PopUp,

    /// <summary>The window's, unless there is a pop-up: it is a screen on which they open.</summary>
    Screen,

    /// <summary>The window's, also beside a pop-up.</summary>
    Own,

    /// <summary>Nobody's.</summary>
    Dead,
}
