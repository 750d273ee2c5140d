using Importer.Reading;
using Qel.Composition;
using Qel.Data;
using Qel.Features;
using Qel.Shop;

namespace Tests.Sheets;

public sealed class TablesTests
{
    [Fact]
    public void TheTablesOfEveryMapCanBeRead()
    {
        var tables = new Tables();
        foreach (var config in ConfigInstaller.All) Assert.IsType(config, tables.Read(config));
        foreach (var world in tables.Read<WorldConfig>().Collection)
        {
            foreach (var config in WorldConfigInstaller.All) Assert.IsType(config, tables.Read(config, world.SceneName));
            Assert.NotEmpty(tables.Read<UserLevelConfig>(world.SceneName).Datas);
        }
    }

    /// <summary>From the sheets into the packed file, and out of it again as the game does it.</summary>
    [Fact]
    public void EveryKindOfCellArrivesWhereItBelongs()
    {
        const string map = "Map_World_01", folder = $"worlds/{map}/";
        var sheets = new SheetFolder();
        sheets.Write(folder + "ProductionStageSheet", "Flour+4", "MachineInfo", "2;1;2");
        sheets.Write(folder + "OrderRateConfigSheet", "1", "Long.Max", "1.25");
        sheets.Write(folder + "MilitaryHouse", "Spear+1", "Formula", "Flour:40|String:10");
        sheets.Write(folder + "ProductionChainGraphSheet", "Flour", "RequiredStages", "Order;Wheat");
        sheets.Write(folder + "ProductionChainGraphSheet", "Flour", "UnlockPrice", "251");
        sheets.Write(folder + "Landmarks", "Hotel", "Place", "3;-11");
        sheets.Write("game/VipCardConfigSheet", "1", "DailyRewards", "Gem:60|Token:Wheat:3");
        new SheetTables(sheets.Root).Save(sheets.PathOf("packed"));
        var tables = new Tables(new PackedTables(sheets.PathOf("packed")).Read);

        Assert.Equal([2, 1, 2], tables.Read<ProductionStageConfig>(map).Dict[StageType.Flour].Stats[4].MachineInfo);
        Assert.Equal(1.25f, tables.Read<OrderRateConfig>(map).OrderRates[0].Long.Max);
        Assert.Equal([new(ResourceType.Flour, 40), new(ResourceType.String, 10)], tables.Read<MilitaryHouseConfig>(map).Codex[ResourceType.Spear].Formulas[1]);
        var graph = tables.Read<ProductionChainGraph>(map);
        Assert.Equal([StageType.Order, StageType.Wheat], graph.GetRequiredStage(StageType.Flour));
        Assert.Equal(251, graph.GetUnlockPrice(StageType.Flour));
        Assert.Equal(new(3, 0, 11), tables.Read<StageSitesConfig>(map).Landmarks[Landmark.Hotel]);
        Assert.Equal([new(QuestRewardType.Gem, 60), new(QuestRewardType.Token, 3, StageType.Wheat)], tables.Read<VipCardConfig>().DailyRewards);
    }

    /// <summary>A German program writes semicolons, decimal commas, capitals, Windows line ends and a mark at the beginning.</summary>
    [Fact]
    public void SheetsMayComeFromAnySpreadsheetProgram()
    {
        var sheets = new SheetFolder();
        string path = sheets.PathOf("worlds/Map_World_01/ProductionStageSheet");
        sheets.Write("worlds/Map_World_01/ProductionStageSheet", "Flour", "UpgradePrice", "61.5");
        sheets.Write("worlds/Map_World_01/ProductionStageSheet", "Flour", "ZoomIn", "true");
        string text = File.ReadAllText(path).Replace(',', ';').Replace('.', ',').Replace("true", "TRUE").Replace("\n", "\r\n");
        File.WriteAllText(path, text.Replace("2;2;2", "\"2;2;2\""), new System.Text.UTF8Encoding(encoderShouldEmitUTF8Identifier: true));
        var flour = new SheetTables(sheets.Root).Read<ProductionStageConfig>("Map_World_01").Dict[StageType.Flour];
        Assert.Equal((61.5f, true), (flour.Stats[0].UpgradePrice, flour.FocusOnEnable));
        Assert.Equal([2, 2, 2], flour.Stats[4].MachineInfo);
    }

    /// <summary>Also in lists and places, whose first number may be whole.</summary>
    [Fact]
    public void EveryNumberMayHaveADecimalComma()
    {
        var sheets = new SheetFolder();
        foreach (string file in Directory.GetFiles(sheets.Root, "*.csv", SearchOption.AllDirectories))
        {
            string text = File.ReadAllText(file);
            if (!text.Contains('"')) File.WriteAllLines(file, text.TrimEnd().Split('\n').Select(line => string.Join(';', line.Split(',').Select(Translate))));
        }
        Assert.Empty(sheets.Check());

        static string Translate(string cell) => $"\"{(cell.All(letter => char.IsDigit(letter) || "-.;|".Contains(letter)) ? cell.Replace('.', ',') : cell)}\"";
    }
}
