using Game.Config;

namespace Game.App;

/// <summary>For what would be said twice in Chinese.</summary>
public sealed class HideByChinese() : HideByLanguage(Language.Chinese);
