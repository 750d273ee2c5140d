using System.Numerics;
using Engine.Core;
using Engine.Input;
using Engine.Interface;
using Qel.Ui;
using static Qel.Ui.Placing;

namespace Tests.Interface;

/// <summary>A press that was meant for something else does no harm.</summary>
public sealed class HastyPressTests : IDisposable
{
    readonly Game game = TestGame.Start();
    readonly ViewStack views = new();

    public HastyPressTests() => game.Screen.Root.Children.Add(views);

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("button")]
    [InlineData("outside")]
    [InlineData("back key")]
    public void NothingHappensToAViewThatHasJustComeByItself(string press)
    {
        int presses = 0;
        var popup = Popup(new Button { Clicked = () => presses++ });
        views.Enqueue(popup);
        game.PlayUntil(() => popup.IsOpen);
        for (int click = 0; click < 4; click++) Press(); // each takes a tenth of a second
        Assert.Equal((0, true), (presses, IsThere()));
        game.Advance(0.2f);
        Press();
        Assert.Equal(press == "button" ? (1, true) : (0, false), (presses, IsThere()));

        bool IsThere() => popup is { IsOpen: true, HasClosed: false };

        void Press()
        {
            if (press != "back key") game.Tap(press == "button" ? popup.Content.CenterOnScreen : new(5, 5));
            else
            {
                game.Handle(new KeyPressed(Key.Escape));
                game.Advance(0.1f);
            }
        }
    }

    /// <summary>Whichever answer has come under the mouse.</summary>
    [Fact]
    public void ADoubleClickAnswersNoQuestionThatItHasAsked()
    {
        var question = new PopupConfirmationView();
        int answers = 0;
        game.Screen.Root.Children.Insert(0, new Button { Clicked = () => question.Show("", "Really?", () => answers++, () => answers++) });
        views.Add(question);
        game.Advance(0.1f);
        question.Show("", "Really?", null);
        game.Advance(1);
        var no = question.FindShown(PopupConfirmationView.NoId)!.CenterOnScreen;
        question.Close();
        game.Advance(1);
        foreach (float pause in (float[])[0, 0.5f])
        {
            game.Tap(no);
            game.Advance(pause);
        }
        Assert.Equal((0, true), (answers, question.IsOpen));
        game.Tap(question.FindShown(PopupConfirmationView.NoId)!.CenterOnScreen);
        Assert.Equal(1, answers);
    }

    [Fact]
    public void WhatThePlayerHasOpenedTakesHisNextPressAtOnce()
    {
        int presses = 0;
        var popup = Popup(new Button { Clicked = () => presses++ });
        game.Screen.Root.Children.Insert(0, new Button { Clicked = () => views.Show(popup) });
        game.Advance(0.1f);
        game.Tap(new Vector2(5, 5));
        game.Tap(popup.Content.CenterOnScreen);
        Assert.Equal(1, presses);
    }

    [Fact]
    public void WhatHasComeBehindAnotherViewIsStillNewWhenThatOneGoes()
    {
        int presses = 0;
        var chest = Popup(new Button());
        chest.Layer = 1;
        views.Show(chest);
        var robbed = Popup(new Button { Clicked = () => presses++ });
        views.Enqueue(robbed);
        game.Advance(2);
        chest.Close();
        game.Tap();
        Assert.Equal(0, presses);
        game.Advance(0.6f);
        game.Tap();
        Assert.Equal(1, presses);
    }

    [Fact]
    public void WhatComesByItselfWaitsUntilThePlayerPauses()
    {
        var card = new Card();
        game.Screen.Root.Children.Insert(0, card);
        game.Advance(0.1f);
        var popup = Popup(new Button());
        for (int drag = 1; drag <= 30; drag++)
        {
            Grab(card, seconds: 0.4f);
            if (drag == 1) views.Enqueue(popup);
            game.Advance(0.4f);
            game.Handle(new PointerReleased(new(200, 200)));
            game.Advance(0.3f);
            Assert.Equal((drag, false), (card.Arrivals, popup.IsOpen));
        }
        game.Advance(0.2f);
        Assert.True(popup.IsOpen);
    }

    /// <summary>He was about to do it when the view came, and it is done as if that had not come yet.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void WhatThePlayerBeginsBeforeHeNoticesAViewGoesToWhatLiesBehind(float holds)
    {
        int presses = 0;
        var card = new Card();
        game.Screen.Root.Children.Insert(0, card);
        var popup = Popup(new Button { Clicked = () => presses++ });
        views.Enqueue(popup);
        game.PlayUntil(() => popup.IsOpen);
        game.Advance(0.3f);
        var middle = popup.Content.CenterOnScreen;
        Grab(card, holds);
        game.Handle(new PointerReleased(middle));
        Assert.Equal((1, 0, false), (card.Arrivals, presses, popup.HasClosed));
        game.Advance(0.3f);
        game.Tap(middle);
        Assert.Equal((1, 1), (card.Arrivals, presses));
    }

    /// <summary>He may have meant what has come, and have more use for his gems.</summary>
    [Theory]
    [InlineData("coin", 1)]
    [InlineData("gem", 0)]
    [InlineData("Gem", 0)]
    public void WhatHePressesBeforeHeNoticesAViewTakesNoGems(string currency, int purchases)
    {
        int bought = 0;
        game.Screen.Root.Children.Insert(0, new PriceButton(currency, price: 5, () => 9, () => bought++));
        var popup = Popup(new Button());
        views.Enqueue(popup);
        game.PlayUntil(() => popup.IsOpen);
        game.Tap(popup.Content.CenterOnScreen);
        Assert.Equal((purchases, false), (bought, popup.HasClosed));
        popup.Close();
        game.Advance(1);
        game.Tap(popup.Content.CenterOnScreen);
        Assert.Equal(purchases + 1, bought);
    }

    /// <summary>The first half of a double click may open the view where the price stands, or pay it. Gems are paid once.</summary>
    [Theory]
    [InlineData("coin", 2)]
    [InlineData("gem", 1)]
    public void ADoubleClickPaysOnlyWhatItsFirstPressHasPaid(string currency, int purchases)
    {
        int bought = 0;
        var popup = Popup(new PriceButton(currency, price: 5, () => 9, () => bought++));
        game.Screen.Root.Children.Insert(0, new Button { Clicked = () => views.Show(popup) });
        game.Advance(0.1f);
        game.Tap();
        game.Tap();
        game.Advance(0.6f);
        game.Tap();
        game.Tap();
        Assert.Equal((true, purchases), (popup.IsOpen, bought));
    }

    /// <summary>They are no double click, though they may come as quickly.</summary>
    [Fact]
    public void QuickPressesOnTwoPricesPayBoth()
    {
        string bought = "";
        var row = new Columns { AlignX = Align.Start, AlignY = Align.Start };
        foreach (string currency in (string[])["coin", "gem", "bean"])
            row.Children.Add(new PriceButton(currency, price: 5, () => 9, () => bought += currency) { Width = 120 });
        game.Screen.Root.Children.Add(row);
        game.Advance(0.1f);
        foreach (var price in row.Children) game.Tap(price.CenterOnScreen);
        Assert.Equal("coingembean", bought);
    }

    /// <summary>It is dead for a moment, or lets through what he does. Pressing makes that no longer.</summary>
    [Theory]
    [InlineData(false, 0.12f)]
    [InlineData(false, 0.2f)]
    [InlineData(false, 0.4f)]
    [InlineData(true, 0.12f)]
    [InlineData(true, 0.2f)]
    [InlineData(true, 0.4f)]
    public void WhoeverHammersOnAViewThatHasJustComeIsSoonHeard(bool letsThrough, float pace)
    {
        bool isHeard = false;
        game.Screen.Root.Children.Insert(0, new Button { Clicked = () => { } });
        UIView first = Popup(new Button()), second = Popup(new Button { Clicked = () => isHeard = true });
        if (!letsThrough) views.Enqueue(first);
        views.Enqueue(second);
        game.PlayUntil(() => first.IsOpen || second.IsOpen);
        first.Close();
        game.PlayUntil(() => second.IsOpen);
        PressOn(second.Content.CenterOnScreen, pace, seconds: 0.6f + pace);
        Assert.True(isHeard);
    }

    void PressOn(Vector2 at, float pace, float seconds)
    {
        for (float time = 0; time < seconds; time += pace)
        {
            game.Handle(new PointerPressed(at));
            game.Advance(pace / 2);
            game.Handle(new PointerReleased(at));
            game.Advance(pace / 2);
        }
    }

    [Fact]
    public void APressThatHeHoldsUntilHeNoticesAViewStillGoesToWhatLiesBehind()
    {
        int presses = 0;
        game.Screen.Root.Children.Insert(0, new Button { Clicked = () => presses++ });
        var popup = Popup(new Button());
        views.Enqueue(popup);
        game.PlayUntil(() => popup.IsOpen);
        game.Advance(0.3f);
        game.Handle(new PointerPressed(new(5, 5)));
        game.Advance(1);
        game.Handle(new PointerReleased(new(5, 5)));
        Assert.Equal((1, false), (presses, popup.HasClosed));
    }

    /// <summary>Otherwise it would hide a view that nobody has seen, or take its presses.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void WhatHeOpensOrClosesThenLiesBehindTheViewThatHasCome(bool closes)
    {
        var shop = Popup(new Button());
        if (closes) views.Show(shop);
        else game.Screen.Root.Children.Insert(0, new Button { Clicked = OpenInPlaceOfAll });
        var news = Popup(new Button());
        views.Enqueue(news);
        game.PlayUntil(() => news.IsOpen);
        if (closes) game.Handle(new KeyPressed(Key.Escape));
        else game.Tap(new Vector2(5, 5));
        Assert.Equal((!closes, false), (shop is { IsOpen: true, HasClosed: false }, news.HasClosed));
        game.Advance(1);
        game.Handle(new KeyPressed(Key.Escape));
        Assert.Equal((!closes, true), (shop.IsOpen, news.HasClosed));

        void OpenInPlaceOfAll()
        {
            views.HideAllView(but: shop);
            views.Show(shop);
        }
    }

    /// <summary>Whoever clicks away one view after the other means none of what lies behind them.</summary>
    [Fact]
    public void APressOnAViewThatTakesThePlaceOfAnotherReachesNothingBehind()
    {
        int presses = 0;
        game.Screen.Root.Children.Insert(0, new Button { Clicked = () => presses++ });
        UIView first = Popup(new Button()), second = Popup(new Button());
        views.Enqueue(first);
        views.Enqueue(second);
        game.PlayUntil(() => first.IsOpen);
        game.Advance(1);
        game.Tap(new Vector2(5, 5));
        game.PlayUntil(() => second.IsOpen);
        game.Tap(new Vector2(5, 5));
        Assert.Equal((0, false), (presses, second.HasClosed));
    }

    void Grab(Element card, float seconds)
    {
        game.Handle(new PointerPressed(new(20, 20)));
        Assert.Same(card, game.Screen.Pointer.Pressed);
        game.Advance(seconds); // he looks where to
        game.Handle(new PointerMoved(new(200, 200)));
    }

    [Fact]
    public void TheNextInTheQueueDoesNotTakeWhatHasBeenGrabbedMeanwhile()
    {
        var card = new Card();
        game.Screen.Root.Children.Insert(0, card);
        UIView first = Popup(new Button()), second = Popup(new Button());
        views.Enqueue(first);
        views.Enqueue(second);
        game.PlayUntil(() => first.IsOpen);
        first.Close();
        game.Handle(new PointerPressed(new(20, 20)));
        game.Handle(new PointerMoved(new(200, 200)));
        game.Advance(1);
        game.Handle(new PointerReleased(new(200, 200)));
        Assert.Equal((1, false), (card.Arrivals, second.IsOpen));
        game.PlayUntil(() => second.IsOpen);
    }

    sealed class Card : Element
    {
        public Card() => IsSolid = true;

        public int Arrivals { get; private set; }

        protected override bool TakesDrag(Vector2 travel) => true;
        protected override void Drop(Vector2? at) => Arrivals += at != null ? 1 : 0;
    }

    [Fact]
    public void ADoubleClickOpensAViewAndDoesNotCloseItAgain()
    {
        var popup = Popup(new Button());
        game.Screen.Root.Children.Insert(0, new Button { Clicked = () => views.Show(popup) });
        game.Advance(0.1f);
        game.Tap(new Vector2(5, 5));
        game.Tap(new Vector2(5, 5));
        Assert.Equal((true, false), (popup.IsOpen, popup.HasClosed));
        game.Tap(new Vector2(90, 5));
        Assert.True(popup.HasClosed);
    }

    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.3f)]
    [InlineData(0.4f)]
    public void WhoeverGoesOnPressingIsHeardAfterADoubleClick(float pace)
    {
        int bought = 0;
        var popup = Popup(new PriceButton("gem", price: 5, () => 9, () => bought++));
        var opener = new Button { Clicked = () => views.Show(popup) };
        game.Screen.Root.Children.Insert(0, opener);
        game.Advance(0.1f);
        PressOn(game.Screen.Size / 2, pace, seconds: 0.55f + pace);
        Assert.Equal(1, bought);
        popup.Close();
        game.Advance(1);
        bool closed = false;
        popup.OnCloseView = () => closed = true;
        PressOn(new(5, 5), pace, seconds: 0.55f + pace);
        Assert.True(closed);
    }

    /// <summary>He was a little beside the button, and tries again at once.</summary>
    [Theory]
    [InlineData("coin")]
    [InlineData("gem")]
    public void WhoeverHasMissedAButtonHitsItWithHisNextPress(string currency)
    {
        int bought = 0;
        var popup = Popup(new Element { Children = { new PriceButton(currency, price: 5, () => 9, () => bought++).CenteredVertically() } });
        views.Show(popup);
        game.Advance(1);
        var button = popup.All().OfType<PriceButton>().Single().Area;
        game.Tap(new Vector2(button.Center.X, button.Bottom + 9));
        game.Tap(new Vector2(button.Center.X, button.Bottom - 9));
        Assert.Equal((1, true), (bought, popup.IsOpen));
    }

    /// <summary>Like a thief, who has run on to where the first press was.</summary>
    [Fact]
    public void WhoeverHasMissedSomebodyInTheWorldHitsHimWithHisNextPress()
    {
        var ground = new Ground();
        game.Screen.Root.Children.Insert(0, ground);
        game.Advance(0.1f);
        game.Tap(new Vector2(50, 300));
        ground.Holds = _ => "thief";
        game.Tap(new Vector2(50, 300));
        Assert.Equal(2, ground.Clicks);
    }

    /// <summary>Nearer to each other they are a double click, and the camera has brought the second thing there.</summary>
    [Theory]
    [InlineData(80, 2)]
    [InlineData(95, 1)]
    public void QuickPressesOnTwoThingsInTheWorldMeetBoth(float first, int clicks)
    {
        var ground = new Ground { Holds = at => at.X < 100 ? "customer" : "chest" };
        game.Screen.Root.Children.Insert(0, ground);
        game.Advance(0.1f);
        game.Tap(new Vector2(first, 300));
        game.Tap(new Vector2(200 - first, 300));
        Assert.Equal(clicks, ground.Clicks);
    }

    /// <summary>The camera glides to what he has pressed, so something else comes under the mouse.</summary>
    [Fact]
    public void ADoubleClickInTheWorldPressesNothingElseThereButAButtonBesideItIsHeard()
    {
        int presses = 0;
        var ground = new Ground { Holds = _ => "mill" };
        game.Screen.Root.Children.Insert(0, ground);
        game.Screen.Root.Children.Insert(1, new Button { Clicked = () => presses++ }.At(Align.Start, Align.Start).Wide(100).High(100));
        game.Advance(0.1f);
        game.Tap(new Vector2(50, 140));
        ground.Holds = _ => "well";
        game.Tap(new Vector2(50, 140));
        Assert.Equal(1, ground.Clicks);
        game.Tap(new Vector2(50, 95));
        Assert.Equal(1, presses);
    }

    [Fact]
    public void ADoubleClickThatSlipsOffAButtonPressesNothingInTheWorld()
    {
        var ground = new Ground { Holds = at => at.Y < 120 ? "mill" : "well" };
        game.Screen.Root.Children.Insert(0, ground);
        game.Screen.Root.Children.Insert(1, new Button().At(Align.Start, Align.Start).Wide(100).High(100));
        game.Advance(0.1f);
        game.Tap(new Vector2(50, 95));
        game.Tap(new Vector2(50, 140));
        Assert.Equal(0, ground.Clicks);
        game.Tap(new Vector2(50, 300));
        Assert.Equal(1, ground.Clicks);
    }

    sealed class Ground : Element
    {
        public Ground() => IsSolid = true;

        /// <summary>What somebody means who presses there, if it is more than ground.</summary>
        public Func<Vector2, string?> Holds { get; set; } = _ => null;
        public Action? Clicked { get; init; }
        public int Clicks { get; private set; }

        protected override void Click(Vector2 at)
        {
            Clicks++;
            Clicked?.Invoke();
        }

        protected override object MeantBy(Vector2 at) => Holds(at) ?? (object)this;
    }

    /// <summary>The first press and those that follow it lie so far beside its X.</summary>
    [Theory]
    [InlineData(0.1f, 110, 110, 0)] // while it goes
    [InlineData(0.4f, 110, 110, 0)] // when it has gone
    [InlineData(0.4f, 110, 65, 0)] // the mouse has slipped
    [InlineData(0.4f, 110, 0, 0)] // he had missed the X
    [InlineData(0.4f, 110, 110, 0, true)]
    [InlineData(0.4f, 110, 0, 0, true)]
    [InlineData(0.4f, 300, 0, 1)] // he had not meant it
    [InlineData(0.4f, 300, 200, 1)]
    public void ADoubleClickThatClosesAViewPressesNothingBehindIt(float pause, float first, float second, int expected, bool isBinding = false)
    {
        int presses = 0;
        game.Screen.Root.Children.Insert(0, new Button { Clicked = () => presses++, IsBinding = isBinding });
        var popup = Popup(new Button { Name = UIView.CloseId });
        views.Show(popup);
        game.Advance(1);
        var cross = popup.Content.CenterOnScreen;
        Press(first);
        Assert.True(popup.HasClosed);
        game.Advance(pause);
        Press(second);
        Press(second); // he goes on
        Assert.Equal(expected, presses);
        game.Advance(0.5f);
        Press(second);
        Assert.Equal(expected + 1, presses);

        void Press(float besideCross)
        {
            var at = cross - new Vector2(besideCross, 0);
            game.Handle(new PointerPressed(at));
            game.Handle(new PointerReleased(at));
        }
    }

    /// <summary>The world lies beside it, and still does after the first press there has closed it.</summary>
    [Fact]
    public void WhoeverMissesTheXOfAPanelPressesNothingBehindItWithHisNextPress()
    {
        int presses = 0;
        game.Screen.Root.Children.Insert(0, new Button { Clicked = () => presses++ });
        var panel = views.Show(Popup(new Button { Name = UIView.CloseId }));
        game.Advance(1);
        var cross = panel.Content.CenterOnScreen;
        game.Screen.Root.Children.Add(new Ground { Clicked = () => panel.Close() }.At(Align.Start, Align.Fill).Wide(cross.X - 100));
        game.Advance(0.1f);
        game.Tap(new Vector2(cross.X - 110, cross.Y));
        Assert.True(panel.HasClosed);
        game.Tap(cross);
        Assert.Equal(0, presses);
    }

    /// <summary>With it the whole world moves.</summary>
    [Fact]
    public void ADoubleClickInTheWorldThatClosesAPanelPressesOnlyWhatLayThereAllTheTime()
    {
        int presses = 0;
        var panel = views.Show(Popup(new Button { Name = UIView.CloseId }));
        var ground = new Ground { Clicked = () => panel.Close() };
        game.Screen.Root.Children.Add(ground.At(Align.Start, Align.Fill).Wide(200));
        game.Screen.Root.Children.Add(new Button { Clicked = () => presses++ }.At(Align.Start, Align.Start).Wide(100).High(100));
        game.Advance(1);
        game.Tap(new Vector2(50, 140));
        Assert.True(panel.HasClosed);
        ground.Holds = _ => "mill";
        game.Tap(new Vector2(50, 140));
        Assert.Equal(1, ground.Clicks);
        game.Tap(new Vector2(50, 95));
        Assert.Equal(1, presses);
    }

    /// <summary>Each press builds the row anew. After what is binding comes something else.</summary>
    [Theory]
    [InlineData(false, "AAB")]
    [InlineData(true, "A")]
    public void QuickPressesCountOnButtonsThatAreBuiltAnew(bool isBinding, string expected)
    {
        string pressed = "";
        var row = new Columns();
        Fill(isBinding);
        views.Show(Popup(row));
        game.Advance(1);
        var (first, second) = (row.Children[0].CenterOnScreen, row.Children[1].CenterOnScreen);
        foreach (var place in (Vector2[])[first, first, second]) game.Tap(place);
        Assert.Equal(expected, pressed);

        void Fill(bool isBinding)
        {
            row.Children.Clear();
            foreach (string name in (string[])["A", "B"])
                row.Children.Add(new Button { IsBinding = isBinding, Clicked = () => { pressed += name; Fill(false); } }.Wide(50));
        }
    }

    [Theory]
    [InlineData(30, true)] // a click that has slipped
    [InlineData(400, false)]
    public void ASwipeBesideAViewDoesNotCloseIt(float way, bool closes)
    {
        var popup = views.Show(Popup(new Button()));
        game.Advance(1);
        game.Handle(new PointerPressed(new(5, 5)));
        game.Handle(new PointerMoved(new(5, 5 + way)));
        game.Handle(new PointerReleased(new(5, 5 + way)));
        Assert.Equal(closes, popup.HasClosed);
    }

    [Fact]
    public void APressBesideAGiftDoesNotCloseIt()
    {
        var gift = Popup(new Button());
        gift.HoldsGift = true;
        views.Show(gift);
        game.Advance(1);
        game.Tap(new Vector2(5, 5));
        Assert.False(gift.HasClosed);
        game.Handle(new KeyPressed(Key.Escape));
        Assert.True(gift.HasClosed);
    }

    [Fact]
    public void TheBackKeyClosesWhatIsSeenAndNotWhatCameLast()
    {
        var chest = Popup(new Button());
        chest.Layer = 1;
        var robbed = Popup(new Button());
        views.Show(chest);
        views.Show(robbed);
        game.Advance(1);
        game.Handle(new KeyPressed(Key.Escape));
        Assert.Equal((true, false), (chest.HasClosed, robbed.HasClosed));
        game.Handle(new KeyPressed(Key.Escape));
        Assert.True(robbed.HasClosed);
    }

    /// <summary>The list grows above the button, and is even put together anew.</summary>
    [Theory]
    [InlineData(false, 100)]
    [InlineData(false, 3000)] // then it can scroll
    [InlineData(true, 100)]
    public void AButtonStaysUnderTheMouseWhenItsListChanges(bool isFinger, float below)
    {
        string pressed = "";
        float above = 100;
        var rows = new Rows();
        Fill();
        views.Show(new UIView(new Rows { Children = { new ScrollView(rows) }, Margin = new(0, 300) }.Centered().CenteredVertically()));
        game.Advance(1);
        var place = rows.Children[1].CenterOnScreen;
        if (isFinger) game.Handle(new PointerPressed(place, IsFinger: true));
        if (isFinger) game.Handle(new PointerReleased(place));
        else game.Handle(new PointerMoved(place));
        pressed = "";
        game.Advance(0.1f);

        for (above = 150; above <= 250; above += 50)
        {
            Fill();
            game.Advance(0.1f);
        }
        Assert.Equal(isFinger, Vector2.Distance(place, rows.Children[1].CenterOnScreen) > 1);
        game.Tap(isFinger ? rows.Children[1].CenterOnScreen : place);
        Assert.Equal("Accept", pressed);

        void Fill()
        {
            rows.Children.Clear();
            rows.Children.Add(new Element().Wide(500).High(above));
            rows.Children.Add(new Button { Clicked = () => pressed += "Accept" }.High(60));
            rows.Children.Add(new Button { Clicked = () => pressed += "Reject" }.High(60));
            rows.Children.Add(new Element().High(below));
        }
    }

    /// <summary>Wherever the player asks for something, a second click on the same spot does not answer.</summary>
    [Theory]
    [InlineData(720, 1280)]
    [InlineData(1600, 900)]
    public void AQuestionDoesNotOpenWithItsYesUnderThePointer(int width, int height)
    {
        game.ScreenPixels = new(width, height);
        int answers = 0;
        var question = views.Add(new PopupConfirmationView());
        game.Screen.Root.Children.Insert(0, new Button { Clicked = () => question.Show("Sure?", "Deny this order?", () => answers++) });
        game.Advance(0.1f);
        for (int x = 20; x < width; x += 45)
            for (int y = 20; y < height; y += 25)
            {
                game.Tap(new Vector2(x, y));
                game.Advance(0.4f);
                Assert.True(question.IsOpen);
                game.Tap(new Vector2(x, y));
                Assert.True(answers == 0, $"Answered at {x}, {y}.");
                question.Close();
                game.Advance(0.3f);
            }
        game.Tap(new Vector2(20, 20));
        game.Advance(0.4f);
        game.Tap(question.Find(PopupConfirmationView.YesId)!.CenterOnScreen * new ReferenceCanvas(game.ScreenPixels).Scale);
        Assert.Equal(1, answers);
    }

    static UIView Popup(Element content) => new(content.Wide(200).High(200).Centered().CenteredVertically());
}
