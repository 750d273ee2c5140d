/*
 * Shows a scrolling list of snapshots, a row for each, with buttons that delete or load it.
 * Listing, loading and deleting are all done by the three delegates given to the constructor, so
 * the popup only shows and asks. OnShow builds the rows anew, and each row reaches the delegates
 * through the view that made it.
 */
namespace Qel.DevTools;

/// <summary>The quick saves, the newest first.</summary>
sealed class PopupQuickLoadView : PopupView
{
    readonly Rows content = new() { Gap = 12, AlignY = Align.Start };
    readonly Func<IEnumerable<Snapshot>> list;
    readonly Func<Snapshot, bool> load, delete;

    /// <param name="load">False if it could not be, like <paramref name="delete"/>.</param>
    public PopupQuickLoadView(Func<IEnumerable<Snapshot>> list, Func<Snapshot, bool> load, Func<Snapshot, bool> delete) : base("Quick load", "ribbon_blue")
    {
        this.list = list;
        this.load = load;
        this.delete = delete;
        Hold(new ScrollView(content) { Bar = Theme.ScrollBar });
    }

    protected override void OnShow()
    {
        // The same container serves each showing, so without this the old rows would stay above
        // the new ones.
        content.Children.Clear();
        Fill(content, [.. list().Select(snapshot => new QuickLoadItem(this, snapshot))]);
        if (content.Children.Count == 0) content.Children.Add(Note("Nothing has been saved yet.").Middle());
    }

    sealed class QuickLoadItem : Columns
    {
        public QuickLoadItem(PopupQuickLoadView view, Snapshot snapshot)
        {
            Gap = 12;
            Fill(this.On(Theme.Row, 24, 14).WithId(snapshot.Name),
                Column(0, Plain(snapshot.Name, Theme.Heading), Plain(Utility.GetRelativeTime(snapshot.Made), Theme.Body)).Growing(),
                Buttons.Red("Delete", () => ((ViewManager)view.Views).Get<PopupConfirmationView>().Show("DELETE", "Sure?", Delete)).Wide(180),
                Buttons.Green("Load", Load).Wide(180));

            void Load()
            {
                // On false the popup stays open, and another save can be picked.
                if (view.load(snapshot)) view.Close();
            }

            void Delete()
            {
                // Only a delete that reports true takes the row away; the list itself is not read
                // again.
                if (view.delete(snapshot)) view.content.Children.Remove(this);
            }
        }
    }
}
