namespace Qel.Ui;

/// <summary>
/// Gives ids to the elements that tutorials point at and the bot presses, and finds them again. The interface itself is the register:
/// what is not on the screen is not found, so nothing has to be signed off.
/// </summary>
/// <remarks>An id is a constant of the class that makes the element, such as <see cref="PopupView.CloseId"/>.</remarks>
static class TutorialElement
{
    public static T WithId<T>(this T element, string id) where T : Element
    {
        element.Name = id;
        return element;
    }

    extension(Element root)
    {
        /// <summary>All shown elements with this id, such as the rows of a list, in their order.</summary>
        [Unused]
        public List<Element> FindAllShown(string id)
        {
            List<Element> found = [];
            Collect(root, id, found);
            return found;
        }
    }

    static void Collect(Element element, string id, List<Element> found)
    {
        if (!element.IsVisible) return;
        if (element.Name == id) found.Add(element);
        foreach (var child in element.Children) Collect(child, id, found);
    }
}
