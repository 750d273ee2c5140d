using Qel.Data;

namespace Tests.House
{
    /// <summary>Inside the game, arrows point down. docs/architecture.md tells why.</summary>
    public sealed class StoreyTests
    {
        /// <summary>From the bottom up. Folders in one line may know each other.</summary>
        static readonly string[][] storeys =
        [
            ["Data"],
            ["Analytics", "Online", "Locks", "Rewards"],
            ["App", "Ui"],
            ["Production", "Workers", "Orders"],
            ["Gacha"],
            ["Shop"],
            ["Progression"],
            ["Account"],
            ["Features"],
            ["Events"],
            ["Miner"],
            ["Beanstalk"],
            ["Battle"],
            ["Tutorials"],
            ["Composition", "DevTools", "Gallery"],
        ];

        [Fact]
        public void NothingInTheGamePointsUp()
        {
            string[] upwards = [.. typeof(UserData).Assembly.GetTypes().Where(type => !type.IsNested).SelectMany(Upwards).Distinct()];
            Assert.True(upwards.Length == 0, string.Join('\n', ["These point up:", .. upwards]));
        }

        [Fact]
        public void AReferenceUpwardsIsNamedEvenInsideALambda() =>
            Assert.Equal(["Data.Climber.Climb -> Orders.OrderManager"], Upwards(typeof(Climber)).Distinct());

        static IEnumerable<string> Upwards(Type type) =>
            from use in References.Of(type)
            where StoreyOf(use.Used) > StoreyOf(type) && StoreyOf(type) >= 0
            select $"{FolderOf(type)}.{type.Name}.{use.Member} -> {FolderOf(use.Used)}.{use.Used.Name}";

        static string? FolderOf(Type type) => type.Namespace?.Split('.') is ["Qel", var folder, ..] ? folder : null;

        /// <summary>-1 for what lies outside the game.</summary>
        static int StoreyOf(Type type)
        {
            if (FolderOf(type) is not { } folder) return -1;
            int storey = Array.FindIndex(storeys, folders => folders.Contains(folder));
            return storey >= 0 ? storey : throw new InvalidOperationException($"{folder} has no storey.");
        }
    }
}

namespace Qel.Data
{
    static class Climber
    {
        public static Func<object> Climb() => () => new List<Orders.OrderManager>();
    }
}
