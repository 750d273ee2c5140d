using Importer.Reading;
using Qel.App;
using Qel.Data;

namespace Tests;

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

    [Fact]
    public void EveryKindOfCellArrivesWhereItBelongs()
    {
        var tables = new Tables();
        var stage = tables.Read<ProductionStageConfig>("Map_World_01").Dict[StageType.Flour];
        Assert.Equal([2, 2, 2], stage.Stats[4].MachineInfo);
        Assert.Equal(3, tables.Read<OrderRateConfig>("Map_World_01").OrderRates[0].Long.MaxProductType);
        Assert.Equal([new(ResourceType.Flour, 4), new(ResourceType.String, 1)], tables.Read<MilitaryHouseConfig>("Map_World_01").Codex[ResourceType.Spear].Formulas[0]);
        Assert.Equal([StageType.Order, StageType.Wheat], tables.Read<ProductionChainGraph>("Map_World_01").GetRequiredStage(StageType.Flour));
        var sites = tables.Read<StageSitesConfig>("Map_World_01");
        Assert.Equal(12, sites.Sites[StageType.Wheat].Nodes.Length);
        Assert.Equal(new(0, 0, 11), sites.Landmarks["Hotel"]);
    }

    /// <summary>A German program writes semicolons, decimal commas, capitals, Windows line ends and a mark at the beginning.</summary>
    [Fact]
    public void SheetsMayComeFromAnySpreadsheetProgram()
    {
        var sheets = new SheetFolder();
        string path = sheets.PathOf("worlds/Map_World_01/ProductionStageSheet");
        sheets.Write("worlds/Map_World_01/ProductionStageSheet", "Flour", "UpgradePrice", "61.5");
        string text = File.ReadAllText(path).Replace(',', ';').Replace('.', ',').Replace("true", "TRUE").Replace("\n", "\r\n");
        File.WriteAllText(path, text.Replace("2;2;2", "\"2;2;2\""), new System.Text.UTF8Encoding(encoderShouldEmitUTF8Identifier: true));
        var flour = new SheetTables(sheets.Root).Read<ProductionStageConfig>("Map_World_01").Dict[StageType.Flour];
        Assert.Equal((61.5f, true), (flour.Stats[0].UpgradePrice, flour.FocusOnEnable));
        Assert.Equal([2, 2, 2], flour.Stats[4].MachineInfo);
    }
}
