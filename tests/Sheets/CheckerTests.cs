using Art.Products;
using Importer.Sheets;

namespace Tests.Sheets;

/// <summary>The checker names the wrong cell, and tells what would be right.</summary>
public sealed class CheckerTests
{
    const string Cove = "worlds/Map_World_01/";

    [Theory]
    // Cells that cannot be read.
    [InlineData(Cove + "ProductionStageSheet", "Flour", "UpgradePrice", "sixty", "a number like 1.5")]
    [InlineData(Cove + "ProductionStageSheet", "Flour", "ZoomIn", "yes", "true or false")]
    [InlineData(Cove + "ProductionStageSheet", "Flour+2", "StorageValue", "40.5", "a whole number")]
    [InlineData(Cove + "ProductionChainGraphSheet", "Flour", "RequiredStages", "Order;Weat", "a StageType such as Wheat")]
    [InlineData(Cove + "Quest", "HaveXOrc", "RewardType", "", "a QuestRewardType: Gold")]
    [InlineData(Cove + "StageSites", "Wheat", "Pile", "-12", "a place like -12;7")]
    [InlineData("game/VipCardConfigSheet", "1", "DailyRewards", "Gem:60|AdTicket", "a reward like Gold:100")]
    [InlineData("worlds/Map_World_Caravan_01/CaravanLeaderboardRewards", "4", "Reward", "Token:2", "cards like Token:Wheat:3")]
    [InlineData("game/BeanstalkTree", "1", "Premium", "Token:Wheat:2", "a whole number")]
    [InlineData("game/ElderRarityColor", "Rare", "FrameColor", "blue", "a colour like #9DB07A")]
    [InlineData(Cove + "ProductionStageSheet", "Flour+2", "UpgradePrice", "16.000", "16000, or else 16")]
    [InlineData(Cove + "UserLevelConfigSheet", "9", "Checkpoint", "53.500", "53500, or else 53.5")]
    [InlineData("game/Settings", "UserDataConfig+1", "Value", "", "This setting is missing")]
    [InlineData(Cove + "StageSites", "Flour", "Pile", "", "a place like -12;7")]
    // Names that lead nowhere.
    [InlineData(Cove + "OrderProductLimitSheet", "Flour", "Id", "Tea", "made on this map")]
    [InlineData(Cove + "ProductionStageSheet", "Syrup", "Id", "Milk", "in StageSites, too")]
    [InlineData(Cove + "StageSites", "Flour", "Node", "3;0", "empty, as this stage is not in ResourceNodes")]
    [InlineData("game/KelvraPass", "2", "ResourceType", "", "a product")]
    [InlineData(Cove + "Roads", "Egg", "Way", "", "a way through two places or more")]
    [InlineData(Cove + "MachineStatsSheet", "Pancake", "InputType", "Flour;Tea", "made on this map, which Tea is not")]
    [InlineData(Cove + "Quest", "UnlockStageTypeX", "ProductionStage", "Tea", "a stage of this map")]
    [InlineData(Cove + "MilitaryHouse", "Spear", "Formula", "Bread:4", "made of what this world has by level 8")]
    [InlineData("worlds/ArmyUnitSheet", "3", "UnitID", "Archer", "a kind that no other unit has")]
    [InlineData("game/ElderConfigSheet", "3", "Type", "Wheat", "a stage without another elder")]
    [InlineData("game/DailyOffersConfigSheet", "1", "SKU", "qel.iap.gem01", "qel.iap.dailyoffer.free01, as in IAP")]
    [InlineData("game/GachaFTUEConfigSheet", "Normal", "GuaranteedCard", "Wheat", "cards of stages")]
    [InlineData("game/Settings", "IAPConfig", "Value", "qel.iap.nothing", "in IAP, too")]
    [InlineData(Cove + "Settings", "OrderConfig+2", "Value", "Bread;Tea", "without Tea, which is not made on this map")]
    [InlineData(Cove + "Settings", "OrderConfig+2", "Value", "Bread;Egg;Bread", "with Bread only once")]
    [InlineData(Cove + "Landmarks", "Hotel", "Id", "Hotle", "a Landmark: Hotel, BoosterCamp, Temple")]
    [InlineData(Cove + "Clouds", "ExpansionMap_1", "Id", "ExpansionMap_3", "a stage of this map")]
    [InlineData(Cove + "Scenery", "Signpost", "Stage", "Milk", "a stage of this map")]
    [InlineData(Cove + "ProductionStageSheet", "Syrup", "Id", "Milk", "in Roads, too")]
    [InlineData("game/PantheonConfigSheet", "AddCapacityWorker", "Id", "AddCapacity", "one of the gods")]
    [InlineData("game/ShopConfigSheet", "4", "PackageId", "qel.iap.nothing", "in IAP, too")]
    [InlineData("game/TutorialTexts", "IntroduceGame.BuyOrc", "Id", "IntroduceGame.BuyOrk", "what a lesson says")]
    [InlineData("game/TutorialTexts", "IntroduceGame.BuyOrc", "Id", "IntroduceGmae.BuyOrc", "what a lesson says")]
    [InlineData("game/TutorialTexts", "IntroduceGame.BuyOrc", "Id", "IntroduceGame.Go", "what a lesson says")] // another lesson says that
    // Numbers below zero, such as prices that would pay the buyer.
    [InlineData("game/GachaLevelConfigSheet", "3", "RequiredCardToUpgrade", "-5", "0 or more")]
    [InlineData(Cove + "MachineStatsSheet", "Pancake", "InputPerMachine", "2;-2", "0 or more")]
    [InlineData(Cove + "OrderFtue", "2", "Requirements", "Wheat:-3", "0 or more")]
    [InlineData(Cove + "UserLevelConfigSheet", "3", "WorkerPrice", "-5", "0 or more")]
    [InlineData("game/BeanstalkWorkerPrice", "2", "Multiplier", "-5", "0 or more")]
    [InlineData("game/BeanstalkShop", "4", "Price", "-5", "0 or more")]
    [InlineData("game/ShopConfigSheet", "4", "Price", "-5", "0 or more")]
    [InlineData("game/SkipPenaltyPrice", "2", "GemPrice", "-5", "0 or more")]
    [InlineData("game/PantheonConfigSheet", "AddCapacityWorker+1", "GemNeed", "-5", "0 or more")]
    [InlineData("game/ElderConfigSheet", "3", "GemPrice", "-5", "0 or more")]
    [InlineData("game/ElderConfigSheet", "3+1", "ElixirRequired", "-5", "0 or more")]
    [InlineData("game/Settings", "UserDataConfig+8", "Value", "-5", "0 or more")]
    // What nobody has drawn.
    [InlineData(Cove + "MachineStatsSheet", "Flour", "OutputType", "Timber", "a model in Wares.All")]
    [InlineData("game/ElderConfigSheet", "3", "Type", "TomatoTart", "a look in ElderCousins")]
    [InlineData("game/ThiefType", "Gem", "Skin", "maks", "sack or bottle or mask")]
    [InlineData("worlds/CustomerModel", "Long", "Skin", "guest_big", "guest_large")]
    [InlineData(Cove + "OrderAreaLevel", "7", "ModelIndex", "3", "0 to 2, one of its looks")]
    [InlineData(Cove + "TradingDockLevel", "4", "ModelIndex", "3", "0 to 2, one of its looks")]
    [InlineData("worlds/Map_World_Fiesta/CaravanAreaLevel", "5", "ModelIndex", "3", "0 to 2, one of its looks")]
    [InlineData(Cove + "ProductionStageSheet", "Flour", "StorageLevel", "0", "1 to 3, one of its looks")]
    [InlineData(Cove + "ProductionStageSheet", "Flour+9", "StorageLevel", "4", "1 to 3, one of its looks")]
    [InlineData(Cove + "ProductionStageSheet", "Flour+8", "IsModelChanged", "true", "there are only 3 looks")]
    // What nobody can reach holds up all quests behind it.
    [InlineData(Cove + "Quest", "16", "QuestValue", "13", "12 at most, since nobody can reach more")]
    [InlineData(Cove + "Quest", "14", "QuestValue", "120", "at most, since nobody can reach more")]
    [InlineData(Cove + "Quest", "20", "QuestValue", "70", "20 at most, since nobody can reach more")]
    [InlineData(Cove + "Quest", "24", "ProductionStage", "Milk", "a stage of this map")]
    [InlineData("worlds/Map_World_Miner/Quest", "Miner_UpgradeStageTypeXToLevelY", "QuestValue", "40", "nobody can reach more in the mine")]
    [InlineData(Cove + "Quest", "14", "QuestValue", "65", "64 at most, since nobody can reach more")]
    [InlineData("worlds/Map_World_Fiesta/Quest", "32", "QuestKey", "CompleteXOrder", "a goal that can always be reached")]
    [InlineData("game/KelvraPass", "2", "ResourceType", "Pork", "a product of the islands")]
    [InlineData("game/KelvraPass", "2", "ProductionStage", "Pork", "a stage of the islands")]
    [InlineData("game/GachaConfigSheet", "1", "BaseCardQuantity", "0", "1 or more, or it would stay in the way")]
    [InlineData("game/GachaConfigSheet", "4", "CurrencyType", "Elixir", "Free, RewardedAds, Gem, or Gold")]
    [InlineData(Cove + "TradingDockRate", "2", "Trading.MinTypeCount", "0", "1 or more, since no boat comes for nothing")]
    [InlineData("game/KelvraPass", "2", "PassValue", "21", "20 at most, since nobody can reach more")]
    [InlineData("game/WorldConfigSheet", "1", "MaxProgressPoint", "2200", "for all levels of its places with the best orcs")]
    [InlineData("game/Settings", "BeanstalkTreeConfig+3", "Value", "70", "25 at most, the last level of players")]
    [InlineData(Cove + "ProductionChainGraphSheet", "ExpansionMap_10", "UnlockPrice", "500", "85 at most, the wheat that its pile holds at first")]
    [InlineData(Cove + "ProductionChainGraphSheet", "ExpansionMap_2", "UnlockImmediately", "false", "true, since nobody can buy this")]
    [InlineData("worlds/Map_World_Fiesta/ProductionChainGraphSheet", "Caravan", "UnlockImmediately", "false", "true, since nobody can buy this")]
    [InlineData("worlds/DailyTaskCheckpoint", "6", "Id", "60", "10 at most, the number of tasks each day")]
    // Levels that are worse than the ones before, or worth nothing.
    [InlineData(Cove + "WorkerLevelConfigSheet", "Level4", "Workload", "3", "no less than 3.2, which stands above")]
    [InlineData(Cove + "WorkerLevelConfigSheet", "Level1", "Workload", "0", "more than 0")]
    [InlineData(Cove + "UserLevelConfigSheet", "4", "WorkerPrice", "19", "no less than 20, which stands above")]
    [InlineData(Cove + "UserLevelConfigSheet", "1", "WorkerPrice", "0", "more than 0")]
    [InlineData(Cove + "OrderAreaLevel", "1", "MaxOrcWorker", "0", "more than 0")]
    [InlineData(Cove + "OrderAreaLevel", "1", "NumOrderSlots", "0", "more than 0")]
    [InlineData(Cove + "OrderAreaLevel", "9", "UpgradePrice", "550", "no less than 1700, which stands above")]
    [InlineData(Cove + "MachineStatsSheet", "Pancake+1", "Workload", "2200", "330 at most, or it would make less")]
    [InlineData("game/GachaConfigSheet", "1+5", "ElixirMax", "1", "or more, like ElixirMin")]
    [InlineData("game/GachaConfigSheet", "4", "BaseCardQuantity", "5", "6 or more, the cards that are guaranteed")]
    [InlineData("game/GachaConfigSheet", "4", "CurrencyType", "Gold", "Gold if GoldPriceByLevel has a price for each level")]
    [InlineData("game/Settings", "LoneWolf.MaxScale", "Value", "0.5", "or more, like ThiefConfig.LoneWolf.MinScale")]
    // Numbers that do not fit the others.
    [InlineData(Cove + "ProductionStageSheet", "Flour", "ProductValue", "1", "1.2 times the worth of what goes in")]
    [InlineData(Cove + "ProductionStageSheet", "Flour+1", "NumberOfMachine", "99", "at most, since there is no more work")]
    [InlineData(Cove + "ProductionStageSheet", "Flour+3", "StorageValue", "1", "no less than 110, which stands above")]
    [InlineData(Cove + "ProductionStageSheet", "Flour+3", "RequireEvolution", "false", "true exactly where ManagerLevel rises")]
    [InlineData(Cove + "ProductionStageSheet", "Flour+4", "MachineInfo", "2;2;99", "for each machine")]
    [InlineData(Cove + "ProductionChainGraphSheet", "Flour", "RequiredStages", "Pancake", "stages that can stand before it")]
    [InlineData(Cove + "ProductionChainGraphSheet", "Apple", "MinUserLevel", "0", "or more, when the last of RequiredStages opens")]
    [InlineData(Cove + "ProductionStageSheet", "Wheat+7", "UpgradePrice", "150000", "10 times the price above")]
    [InlineData(Cove + "OrderProductLimitSheet", "Egg", "Short", "0", "10 at most: later orders ask for more than a pile holds")]
    [InlineData(Cove + "OrderFtue", "2", "Requirements", "Wheat:9999", "wheat only")]
    [InlineData(Cove + "ResourceNodes", "Apple", "Id", "Syrup", "whose nodes have a kind")]
    [InlineData(Cove + "ResourceNodes", "Apple", "Nodes", "4", "the number of its places in StageSites")]
    [InlineData(Cove + "ProductionStageSheet", "MilitaryHouse", "MachineInfo", "9", "for each machine")]
    [InlineData(Cove + "OrderAreaLevel", "3", "NumOrderSlots", "1", "one more than the level before at most")]
    [InlineData(Cove + "OrderRateConfigSheet", "4", "GoldCoefficient", "1", "pay for a whole bag of orders")]
    [InlineData(Cove + "UserLevelConfigSheet", "3", "Checkpoint", "1", "which stands above")]
    [InlineData(Cove + "WorkerLevelConfigSheet", "Level5", "Id", "Level4", "Level4 stands here for the second time")]
    [InlineData(Cove + "TradingDockRate", "2", "Trading.MaxSlotCount", "7", "6 at most for 5 cabins")]
    [InlineData(Cove + "Quest", "CollectXResource", "QuestKey", "HaveXOrcLevelY", "a goal that can always be reached")]
    [InlineData("worlds/Map_World_Miner/MinerFloorSheet", "4", "MinerProduct", "Emerald", "Amber, the ore of area 1")]
    [InlineData("game/BattleConfigSheet", "3", "BattleCondition_02", "MaxUnitLost:99", "stricter than")]
    [InlineData("game/BattleWaves", "2", "Troops", "5:Swordsman:3:10", "where there is room")]
    [InlineData("game/BattleWaves", "2", "Troops", "10:Archer:3:14", "fit into the lane")]
    [InlineData("game/BattleWaves", "3", "Fort", "500", "nothing in the others")]
    [InlineData("game/BeanstalkArea", "4", "LastFloor", "99", "the last floor")]
    [InlineData("game/TutorialTexts", "IntroduceGame.BuyOrc", "Text", "Buy an orc!", "say it calmly")]
    [InlineData("game/ProductNames", "Egg", "Plural", "", "several of them")]
    // What is sold does something, and what is paid is worth something.
    [InlineData("game/ElderConfigSheet", "35+2", "Level", "9", "at most: nothing asks for more of Crumbled Vic")]
    [InlineData("game/PantheonConfigSheet", "MultiplyOrderRewardValue+1", "Att1", "0.5", "a difference to whoever has the level above and all other gods")]
    [InlineData("game/PantheonConfigSheet", "MultiplyOrderRewardChance+2", "Att1", "0.45", "a difference to whoever has the level above and all other gods")]
    [InlineData("game/PvEWeaponStats", "Archer+1", "ATK", "6", "better than the one above")]
    [InlineData("game/IAP", "3", "Gem", "800", "the smaller pack is the better one")]
    [InlineData("game/DailyOffersConfigSheet", "2+1", "Reward", "Gold:15000|Elixir:2500|Gem:60", "2 times what its price buys in the smallest pack")]
    [InlineData("worlds/Map_World_Miner/MinerDailyOffers", "1", "Rewards", "MinerCurrency:22|AdTicket:1", "2 times what its price buys in the smallest pack")]
    [InlineData("game/Settings", "IAPConfig+1", "Value", "0.8", "so much cheaper are its gems")]
    [InlineData("game/Prestige", "0", "GoldEarnMultiplier", "0.9", "or nobody would want the star")]
    [InlineData("game/EarlyPrestige", "4", "GoldEarnMultiplier", "900", "would lose by the next one")]
    [InlineData("game/GachaConfigSheet", "1+5", "ElixirMin", "100", "no less than 450, which stands above")]
    [InlineData("game/BeanstalkShop", "4+5", "RewardAmount", "5000", "a minute's orders on The Long Table")]
    [InlineData("worlds/Map_World_04/ThiefType", "Gold", "RewardAmount", "5", "a minute's orders on Steam Hollow")]
    [InlineData("worlds/Map_World_Fiesta/ProductionStageSheet", "Pork+9", "StorageValue", "98", "better than the one above")]
    [InlineData(Cove + "ProductionStageSheet", "Wheat+8", "UpgradePrice", "20000", "2.5 rents of this island")]
    [InlineData(Cove + "ProductionStageSheet", "Wheat+7", "UpgradePrice", "6600", "0.4 of a rent")]
    [InlineData(Cove + "Quest", "CompleteXOrderOfProductTypeY", "ResourceType", "Egg", "ordered at every level")]
    [InlineData(Cove + "Quest", "Bread", "RewardValue", "300", "a minute's orders at level")]
    public void ItNamesTheWrongCell(string sheet, string key, string column, string text, string right)
    {
        var sheets = new SheetFolder();
        string place = sheets.Write(sheet, key, column, text);
        Assert.Contains(sheets.Check(), problem => problem.StartsWith(place) && problem.Contains(right));
    }

    /// <summary>Some count on one map only, and others over all.</summary>
    [Theory]
    [InlineData("UpgradeStageXToLevelYAtMapZ", "12;1", true)]
    [InlineData("UpgradeStageXToLevelYAtMapZ", "13;1", false)]
    [InlineData("UpgradeStageXToLevelYAtMapZ", "2;2", false)]
    [InlineData("HaveXWorkerLevelYAtMapZ", "1;5;1", true)]
    [InlineData("HaveXWorkerLevelYAtMapZ", "1;99;1", false)]
    [InlineData("HaveXWorkerLevelYAtMapZ", "1;5;2", false)]
    [InlineData("UpgradeXStage", "500", true)]
    [InlineData("HaveXOrcManager", "30", true)]
    [InlineData("HaveXOrcManager", "50", false)] // there are so many, but those of the mine never join
    public void AGoalMayAskForAsMuchAsCounts(string goal, string numbers, bool isRight)
    {
        var sheets = new SheetFolder();
        sheets.Write(Cove + "Quest", "13", "QuestKey", goal);
        string place = sheets.Write(Cove + "Quest", "13", "QuestValue", numbers);
        Assert.Equal(isRight, !sheets.Check().Any(problem => problem.StartsWith(place) && problem.Contains("nobody can reach more")));
    }

    /// <summary>A machine or a pile may be out of reach although its own cell looks right. So the stage is named, with the place.</summary>
    [Fact]
    public void ItNamesAStageThatGetsItsFeetWet()
    {
        var sheets = new SheetFolder();
        sheets.Write(Cove + "StageSites", "Flour", "NextMachine", "0;20");
        Assert.Contains(sheets.Check(), problem => problem.Contains("'Flour' should be on land with all its places, and not in the sea at -12;27"));
    }

    [Theory]
    [InlineData(Cove + "MilitaryHouse", "Spear")]
    [InlineData("game/ProductNames", "Egg")]
    [InlineData(Cove + "Landmarks", "Hotel")]
    [InlineData(Cove + "StageSites", "Order")]
    [InlineData("worlds/Map_World_Caravan_01/StageSites", "Caravan")]
    [InlineData("game/OrderRewardType", "BalanceRate")]
    [InlineData("game/QuestTexts", "MergeXOrcToLevelY")]
    public void ItMissesARowBelowTheLastOne(string sheet, string key)
    {
        var sheets = new SheetFolder();
        string place = sheets.Delete(sheet, key);
        Assert.Contains(sheets.Check(), problem => problem.StartsWith(place) && problem.Contains($"followed by {key},"));
    }

    /// <summary>Whoever writes by hand forgets a mark now and then, and may not see it for hours.</summary>
    [Theory]
    [InlineData("worlds/Map_World_01/Quest", 11, "10,UpToLevelX,4,Gem,5,,,,", "10,UpToLevelX,4,\"Gem,5,,,,", "should begin and end with a quotation mark on this line")]
    [InlineData("worlds/Map_World_01/Quest", 11, "10,UpToLevelX,4,Gem,5,,,,", "10,UpToLevelX,4,Gem\",5,,,,", "should begin and end with a quotation mark on this line")]
    [InlineData("worlds/Map_World_01/Quest", 11, "10,UpToLevelX,4,Gem,5,,,,", "10,UpToLevelX,4,\"Gem\n\",5,,,,", "No cell may hold a line break")]
    [InlineData("worlds/Map_World_01/Quest", 11, "10,UpToLevelX,4,Gem,5,,,,", "10,UpToLevelX,4,Gem5,,,,", "9 cells should stand on this line")]
    [InlineData("game/Settings", 2, "UserDataConfig,StartGold,1000,", "UserDataConfig StartGold 1000", "The game knows no such setting")]
    public void ItNamesALineWithAMarkTooManyOrTooFew(string sheet, int number, string line, string wrong, string right)
    {
        var sheets = new SheetFolder();
        string path = sheets.PathOf(sheet);
        string[] lines = File.ReadAllLines(path);
        Assert.Equal(line, lines[number - 1]);
        lines[number - 1] = wrong;
        File.WriteAllLines(path, lines);
        Assert.Contains(sheets.Check(), problem => problem.StartsWith($"{path}({number},") && problem.Contains(right));
    }

    /// <summary>Where cells are separated by semicolons, sixteen thousand may well be written as 16.000, in any column of numbers.</summary>
    [Fact]
    public void NoColumnTakesThousandsForSomethingElse()
    {
        var sheets = new SheetFolder();
        List<string> expected = [];
        foreach (string file in Directory.GetFiles(sheets.Root, "*.csv", SearchOption.AllDirectories))
        {
            string[][] lines = [.. File.ReadLines(file).Select(line => line.Split(','))];
            if (lines.Any(line => line.Any(cell => cell.Contains('"')))) continue;
            for (int line = 1; line < lines.Length; line++)
                for (int place = 0; place < lines[line].Length; place++)
                    if (int.TryParse(lines[line][place], out int number) && number is >= 1000 and < 1_000_000 && number % 10 == 0 && lines[0][place] is not ("QuestValue" or "PassValue"))
                    {
                        lines[line][place] = $"{number / 1000}.{number % 1000:000}";
                        expected.Add($"{file}({line + 1},{place + 1})");
                    }
            File.WriteAllLines(file, lines.Select(line => string.Join(';', line.Select(cell => cell.Contains(';') ? $"\"{cell}\"" : cell))));
        }
        Assert.True(expected.Count > 1000);
        var named = sheets.Check().Select(problem => problem.Split(':')[0]).ToHashSet();
        Assert.Equal([], expected.Except(named));
    }

    /// <summary>Spreadsheet programs write those that once had a cell.</summary>
    [Theory]
    [InlineData("", 0)]
    [InlineData("5", 1)]
    public void EmptyColumnsMeanNothing(string left, int problems)
    {
        var sheets = new SheetFolder();
        string path = sheets.PathOf(Cove + "Roads");
        File.WriteAllLines(path, File.ReadAllLines(path).Select((line, number) => $"{line},,{(number == 3 ? left : "")}"));
        Assert.Equal(problems, sheets.Check().Count);
    }

    [Fact]
    public void AuthorsMayTakeOutWhatNothingNeedsAndRepeatAPrice()
    {
        var sheets = new SheetFolder();
        sheets.Delete(Cove + "UserLevelConfigSheet", "20");
        sheets.Delete(Cove + "Quest", "9");
        sheets.Delete(Cove + "Scenery", "Signpost");
        sheets.Delete(Cove + "OrderProductLimitSheet", "Pancake");
        sheets.Delete("game/DailyOffersConfigSheet", "5");
        sheets.Delete("game/ThiefType", "Gem");
        sheets.Delete("game/EventSchedule", "2");
        sheets.Write(Cove + "UserLevelConfigSheet", "4", "WorkerPrice", "20");
        sheets.Write(Cove + "TradingDockRate", "3", "Base", "57");
        sheets.Write("worlds/Map_World_Caravan_01/CaravanRateConfigSheet", "3", "Inventory", "22");
        sheets.Write("game/BeanstalkTree", "2", "Workload", "69");
        sheets.Write("game/GoldVaultConfigSheet", "1+1", "Capacity", "38000");
        Assert.Empty(sheets.Check());
    }

    [Fact]
    public void AuthorsMayUseWhatTheGameCanDo()
    {
        var sheets = new SheetFolder();
        sheets.Write("game/KelvraPass", "3", "PassKey", "BuyXOrc");
        sheets.Write("game/KelvraPass", "3", "PassValue", "100");
        sheets.Write(Cove + "Quest", "10", "QuestKey", "CutDownXTree");
        sheets.Write("worlds/Map_World_Caravan_01/Quest", "6", "RewardType", "Gold");
        sheets.Write(Cove + "TradingDockRate", "2", "Trading.MaxSlotCount", "4");
        sheets.Write(Cove + "TradingDockLevel", "5", "ProductTypeFilter", "");
        sheets.Write("worlds/Map_World_Fiesta/CaravanAreaLevel", "5", "MaxOrcWorker", "20");
        sheets.Write("worlds/Map_World_Fiesta/Quest", "32", "QuestValue", "50");
        Assert.Empty(sheets.Check());
    }

    [Fact]
    public void TheGoldOfQuestsLeadsNobodyUpTheTrack()
    {
        var sheets = new SheetFolder();
        foreach (string quest in (string[])["59", "60"]) sheets.Write("worlds/Map_World_Fiesta/Quest", quest, "RewardType", "Gold");
        Assert.Contains("at most, which is what all quests of this map pay", Assert.Single(sheets.Check()));
    }

    [Fact]
    public void ItMissesSheetsAndColumnsAndFindsThoseThatNobodyReads()
    {
        var sheets = new SheetFolder();
        File.Delete(sheets.PathOf("game/IAP"));
        File.Delete(sheets.PathOf("worlds/Map_World_Fiesta/CaravanAreaLevel"));
        File.Move(sheets.PathOf("game/GodConfigSheet"), sheets.PathOf("game/GodsConfigSheet"));
        sheets.Write("game/ShopConfigSheet", "Id", "Price", "Prize");
        sheets.Write("game/Settings", "UserDataConfig", "Field", "StartGems");
        sheets.Write("game/Settings", "maxOfflineTime", "Value", "");
        File.WriteAllText(sheets.PathOf("worlds/DailyTaskCheckpoint"), "");
        File.WriteAllBytes(sheets.PathOf("game/BotNamePool"), [.. "Id\nJos"u8, 0xE9, .. "\n"u8]);
        string[] expected =
        [
            "game/IAP.csv(1,1): error: This sheet is missing.",
            "worlds/Map_World_Fiesta/CaravanAreaLevel.csv(1,1): error: This sheet is missing.",
            "game/GodConfigSheet.csv(1,1): error: This sheet is missing.",
            "game/GodsConfigSheet.csv(1,1): error: The game knows no such sheet.",
            "game/Settings.csv(5,3): error: UserDataConfig.maxOfflineTime: This setting is missing.",
            "game/ShopConfigSheet.csv(1,1): error: The column 'Price' is missing.",
            "game/ShopConfigSheet.csv(1,6): error: Prize: The game knows no such column here.",
            "game/Settings.csv(2,2): error: UserDataConfig.StartGems: The game knows no such setting here.",
            "worlds/DailyTaskCheckpoint.csv(1,1): error: It needs at least one row.",
            "game/BotNamePool.csv(1,1): error: This is not UTF-8. Save it as 'CSV UTF-8'.",
        ];
        Assert.Equal(expected.Order(), sheets.Check().Select(problem => problem[(sheets.Root.Length + 1)..]).Order());
    }

    [Fact]
    public void AFaultInTheCodeIsNamedWithItsPlace()
    {
        var problems = new Problems();
        problems.Try(() => Wares.Of("Soup"));
        Assert.Matches(@"CheckerTests\.cs\(\d+,1\): error: Nobody has made a model of 'Soup'", Assert.Single(problems.All));
    }

    [Fact]
    public void ItHasNothingToSayToTheGamesOwnSheets() => Assert.Empty(new SheetFolder().Check());
}
