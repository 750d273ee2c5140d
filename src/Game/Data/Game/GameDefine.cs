using Engine.Geometry;
using Engine.Tools;

namespace Qel.Data;

/// <summary>What is settled for the whole game. What differs from world to world stands in the tables.</summary>
static class GameDefine
{
    public const string
        MAP_CARAVAN = "Map_World_Caravan_01", MAP_FIESTA = "Map_World_Fiesta", MAP_MINER = "Map_World_Miner",
        MAP_PVE_BASE = "BattleBase", MAP_PVE_PREVIEW = "BattleSelectionScene";
    public const int CARAVAN_EVENT_MAP_ID = 1001, FIESTA_EVENT_MAP_ID = 1002, MINER_EVENT_MAP_ID = 2001;

    /// <summary>Events in reports, and in the server's schedule.</summary>
    public const string BEANSTALK_NAME = "Beanstalk", CARAVAN_NAME = "Caravan", FIESTA_NAME = "Fiesta", MINER_NAME = "Miner";

    /// <summary>The player's level from which a feature is there.</summary>
    public const int
        QUEST_ACTIVATION_LEVEL = 2, WORLD_MAP_ACTIVATION_LEVEL = 2, SHOP_ACTIVATION_LEVEL = 4, ELDER_ACTIVATION_LEVEL = 4,
        PRODUCTION_CHAIN_BUTTON_ACTIVATION_LEVEL = 4, DAILY_TASK_ACTIVATION_LEVEL = 5, PVE_ACTIVATION_LEVEL = 7;

    public const int TUTORIAL_NEXT_MAP_TRIGGER_WORLD_ID = 1;

    public const int DEFAULT_AD_TICKET_COUNT = 2;

    /// <summary>Gems for each piece of gold that is missing for an elder.</summary>
    public const float ELIXIR_PRICE = 0.2f;

    /// <summary>How near the camera comes to a stage.</summary>
    public const float ZOOM_ORTHO_SIZE = 14.5f;

    /// <summary>The version of the game, as the settings show it and the server hears it.</summary>
    public const string VERSION = "1.0";

    /// <summary>The web page with the privacy policy. While there is none, the game shows the text itself.</summary>
    public const string GAME_POLICY_URL = "";

    public static readonly Color
        TEXT_GREEN = 0x709D26, TEXT_GREEN_LIGHT = 0x9ED83F, TEXT_RED = 0xFF4B23, DEEP_RED = 0xD12F2F, DARK_RED = 0xFF4747, PALE_RED = 0xFF7A7A,
        DEEP_PINK = 0xD63267, NORMAL_TEXT = 0x8F503B, GRAY = 0x454545, DARK_GRAY = 0x4B4B4B, TEXT_MARKET_FEST = 0x0048FF;

    public static string GetStringWithColor(string origin, Color color) => $"<color=#{color.Red:X2}{color.Green:X2}{color.Blue:X2}>{origin}</color>";

    /// <param name="origin">A share: 0.125 is "12.5%".</param>
    public static string GetPercentageStr(float origin) => $"{NumberText.Of(origin * 100)}%";
}
