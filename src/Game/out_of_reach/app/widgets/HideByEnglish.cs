using Game.Config;

namespace Game.App;

/// <summary>For what would be said twice in English.</summary>
public sealed class HideByEnglish() : HideByLanguage(Language.English);
