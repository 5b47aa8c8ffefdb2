namespace Game.Config;

/// <summary>The languages of the texts. The names stand in the text files.</summary>
public enum Language
{
    Chinese,
    English,
    Thailand,
    German,
    Russian,
    French,
    Portuguese,
    Spanish,
    Japanese,
    Korean,
    ChineseTraditional,
}
