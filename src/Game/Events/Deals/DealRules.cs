using Qel.Data;

namespace Qel.Events;

/// <summary>What follows from the record of a deal.</summary>
static class DealRules
{
    extension(CaravanData line)
    {
        public int Missing => Math.Max(0, line.Count - line.CurrentProduct);
        public CurrencyType Currency => line.GoldReward > 0 ? CurrencyType.Gold : CurrencyType.Elixir;
        /// <summary>What one unit pays.</summary>
        public int Reward => line.GoldReward > 0 ? line.GoldReward : line.ElixirReward;
    }

    extension(CaravanProperties deal)
    {
        /// <summary>How much of the deal has been delivered, from 0 to 1.</summary>
        public float CurrentProgress
        {
            get
            {
                float missing = 0, asked = 0;
                foreach (var line in deal.Requirements)
                {
                    missing += line.Missing;
                    asked += line.Count;
                }
                return asked > 0 ? 1 - missing / asked : 0;
            }
        }

        /// <summary>Works out what it still pays.</summary>
        public void UpdateInventoryValue()
        {
            deal.GoldInventory = deal.Requirements.Sum(line => line.GoldReward * line.Missing);
            deal.ElixirInventory = deal.Requirements.Sum(line => line.ElixirReward * line.Missing);
        }
    }
}
