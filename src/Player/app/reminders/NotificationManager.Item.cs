using System.Text.Json.Serialization;
using Game.Config;
using Game.Shop;

namespace Game.App;

/// <summary>What a reminder is.</summary>
public partial class NotificationManager
{
    /// <summary>How the player stood on leaving. The analytics and the log know them by these names.</summary>
    public enum NotificationType
    {
        None,

        /// <summary>Has played today's challenge.</summary>
        今天参加过挑战赛,

        /// <summary>Has played an earlier one.</summary>
        以前参加过挑战赛,

        /// <summary>Has no heart left.</summary>
        退出时心耗光,

        /// <summary>Is stuck, with more than 100 coins.</summary>
        连续失败3次_金币大于100,

        /// <summary>Is stuck, with items in the bag.</summary>
        连续失败3次_道具大于1,

        /// <summary>Is stuck, with neither.</summary>
        连续失败3次_没有金币和道具,

        /// <summary>Has given up one of the first three stages.</summary>
        前3关中退出,

        /// <summary>Stands between them.</summary>
        前3关间退出,

        /// <summary>Stands at a stage up to 15; then up to 30, up to 60, and beyond.</summary>
        在3_15关退出,
        在16_30关退出,
        在31_60关退出,
        在61_最后一关退出,

        /// <summary>Has reached the last stage.</summary>
        通关提醒,
    }

    /// <summary>A row of the table, or a reminder that was made of one.</summary>
    public sealed record NotificationItem
    {
        /// <summary>Under which the device knows it; 0 in the table.</summary>
        public int Id { get; init; }

        public NotificationType NotificationType { get; init; }

        /// <summary>The key of its text, or the text itself. "{0}" stands for <see cref="TmpValue"/>.</summary>
        public string Content { get; init => field = value ?? ""; } = "";

        public int AlertDay { get; init; }

        /// <summary>0 for noon or the evening of that day.</summary>
        public int AlertSecond { get; init; }

        public PushType PushType { get; init; }

        /// <summary>Its gift, as tables write it.</summary>
        [JsonPropertyName("Rewards")]
        public string RewardText { get; init => field = value ?? ""; } = "";

        /// <summary>How many likes or friends it promises.</summary>
        public int TmpValue { get; init; }

        /// <summary>In local time.</summary>
        public DateTime TriggerTime { get; init; }

        /// <summary>What it gives is kept for good.</summary>
        [JsonIgnore]
        public GameRewards Rewards => new([.. CapsConfig.TryTranslateStrToRewards(RewardText)?.Items.Select(goods => goods with { TimeLimit = 0 }) ?? []]);
    }
}
