/*
 * Tests how code finds the named parts of a template, called outlets, and how objects are copied
 * and reused. List items are copies of an inactive pattern inside the window, and each copy looks
 * up its parts in its own outlets. RefreshList fits the number of shown items to the data. The
 * last test covers the pool, which hands returned objects out again by name.
 */
namespace Tests.Framework.Windows;

public sealed class ItemTests : IDisposable
{
    readonly HeadlessGame game = new(new() { Components = ComponentListAttribute.CreateLists(typeof(GameApp).Assembly) });
    readonly SceneObject window = Template.Read("""
        <object>
          <image outlet="icon"/>
          <image name="Pattern" outlet="pattern" active="false" with="outlets">
            <label name="Name" outlet="name"/>
          </image>
        </object>
        """, "Shop").Instantiate();

    public void Dispose() => game.Dispose();

    sealed class Ware : BaseItem
    {
        /// <summary>
        /// Set by InitializeComponent during Instantiate, so it can't be used before that.
        /// </summary>
        public Label Name = null!;
        protected override void InitializeComponent() => Name = Get<Label>("name");
    }

    [Fact]
    public void Items_are_copies_of_a_template_with_its_own_named_parts()
    {
        using var log = new LogLines();
        var parts = new OutletObjects(window);
        var pattern = parts.GetComponen<UIOutlet>("pattern")!;
        Assert.Equal(["name"], pattern.OutletInfos.Select(info => info.Name));
        // The label inside the pattern is missing here, because the pattern has outlets of its own
        // and the window's list stops there.
        Assert.Equal(["icon", "pattern"], window.Get<IUIoutlet>()!.OutletInfos.Select(info => info.Name));

        var wares = new List<Ware>();
        for (var i = 0; i < 2; i++) Add(i);
        wares[0].SetVisible(false);
        // SetVisible scales the item to zero and leaves it active, and the pattern itself stays
        // inactive while its copies are active.
        Assert.Equal((false, true, 0f), (pattern.Object.IsActive, wares[0].gameObject.IsActive, wares[0].gameObject.LocalScale.X));
        Assert.Empty(log);

        // A missing part gives a log line and no exception; only the lookup through the window
        // names the window.
        wares[0].Get("price");
        Assert.Null(parts.GetGameObject("price"));
        Assert.EndsWith("未找到GameObject对象,请在UIOutlet中设置:price", log[0]);
        Assert.EndsWith("在[Shop]未找到GameObject对象,请在UIOutlet中设置:price", log[1]);

        // Two items exist for four numbers, so Add is called for the missing ones.
        UIUtils.RefreshList(wares, [10, 11, 12, 13], (ware, number) => ware.Name.Text = number.ToString(), Add);
        Assert.Equal(["10", "11", "12", "13"], wares.Select(ware => ware.Name.Text));
        UIUtils.RefreshList(wares, [20], (ware, number) => ware.Name.Text = number.ToString(), Add);
        // With less data, surplus items are deactivated and stay in the list for later use.
        Assert.Equal([true, false, false, false], wares.Select(ware => ware.gameObject.IsActive));

        wares.Dispose();
        // The copies are gone, and the window keeps its icon and the pattern.
        Assert.Equal((0, 2), (wares.Count, window.Children.Count));

        void Add(int number)
        {
            var ware = new Ware();
            ware.Instantiate(pattern, window);
            ware.Name.Text = number.ToString();
            wares.Add(ware);
        }
    }

    [Fact]
    public void ModelOutlet_finds_the_named_parts_of_a_model()
    {
        var model = Template.Read("""<object with="model-outlets"><object name="Arm"><image name="Hand" outlet="hand"/></object></object>""", "Fox")
            .Instantiate();
        var parts = model.Get<ModelOutlet>()!;
        Assert.Equal("Hand", parts.GetComponent<Image>("hand")!.Object.Name);
        Assert.Null(parts.GetNode("tail"));
    }

    [Fact]
    public void Returned_objects_are_reused_in_order_unless_they_were_destroyed()
    {
        var pool = GameObjectPool.GetInstance();
        var made = Enumerable.Range(0, 3).Select(_ => pool.GetObj("LoadingUI", default, "UI/")!).ToArray();
        foreach (var one in made) pool.RecycleObj(one);
        // Returning an object twice must not put it into the pool twice, or two callers would
        // later share it.
        pool.RecycleObj(made[2]);
        Assert.All(made, one => Assert.False(one.IsActive));
        made[1].Destroy();
        // The folder doesn't matter while the pool has an object of that name; it is needed only
        // to load a new one.
        Assert.Same(made[0], pool.GetObj("LoadingUI", new(1, 2, 3), "Nowhere/"));
        Assert.Equal((new(1, 2, 3), true), (made[0].Position, made[0].IsActive));
        // The destroyed second object is passed over, so the third comes next. After it the pool
        // is empty and a new object is made.
        Assert.Same(made[2], pool.GetObj("LoadingUI", default, ""));
        Assert.NotSame(made[2], pool.GetObj("LoadingUI", default, ""));
        using var log = new LogLines();
        Assert.Null(pool.GetObj("Nothing", default, "UI/"));
        Assert.Single(log);
    }
}
