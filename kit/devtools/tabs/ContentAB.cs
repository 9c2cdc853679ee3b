using System.Globalization;
using static Quillotar.Utils.Debug.Console.ConsoleControls;

namespace Quillotar.Utils.Debug.Console;

/// <summary>Which A/B test this player takes part in, and all others to try: a choice holds at once and from then on.</summary>
public sealed class ContentAB : Component
{
    public static Template Template { get; } = Tab("A/B", static tab =>
    {
        SceneObject line = Line(tab, isRow: true);
        Text current = Label(line);
        TextField test = Field(line, "Test id", maxLength: 10, width: 120), variant = Field(line, "Variant id", maxLength: 10, width: 120);
        PushButton assign = Button(line, "Assign");
        Label(tab, "Any test and variant can be tried. The choice also holds after a restart.", PaleInk);
        ContentAB content = tab.Add(new ContentAB
        {
            Current = current,
            TestField = test,
            VariantField = variant,
            AssignButton = assign,
            List = List(tab),
        });
        assign.Clicked = content.OnClickAssignCustomTestButton;
        test.Next = variant;
        variant.Entered = assign.Press;
    });

    public required Text Current { get; init; }

    public required TextField TestField { get; init; }

    public required TextField VariantField { get; init; }

    public required PushButton AssignButton { get; init; }

    public required SceneObject List { get; init; }

    protected override void Wake()
    {
        AppConfig.OnStateChanged += InitEntries;
        InitEntries(AppConfig.state);
    }

    protected override void OnDestroyed() => AppConfig.OnStateChanged -= InitEntries;

    protected override void Update()
    {
        Span<char> text = stackalloc char[64];
        text.TryWrite(
            CultureInfo.InvariantCulture, $"Current test: {ABTesting.test_id}, variant: {ABTesting.variant_id}", out int length);
        Current.Set(text[..length]);
        AssignButton.IsInteractable = !string.IsNullOrWhiteSpace(TestField.Value) && !string.IsNullOrWhiteSpace(VariantField.Value);
    }

    void OnClickAssignCustomTestButton()
    {
        if (!int.TryParse(TestField.Value, CultureInfo.InvariantCulture, out int test)
            || !int.TryParse(VariantField.Value, CultureInfo.InvariantCulture, out int variant)) return;
        TestField.Value = VariantField.Value = "";
        ABTesting.Assign(test, variant, null);
    }

    void InitEntries(int state)
    {
        if (state != AppConfig.STATE_LOADED) return;
        for (int i = List.Transform.ChildCount - 1; i >= 0; i--) List.Transform[i].Owner.DestroyNow();
        foreach (AppConfigABTest? test in AppConfig.settings?.ab_tests?.tests ?? [])
        {
            if (test is not null) AddTest(test);
        }
    }

    void AddTest(AppConfigABTest test)
    {
        SceneObject line = Line(List, isRow: true);
        Label(line, string.Create(
            CultureInfo.InvariantCulture,
            $"Test {test.test_id}, countries: {test.enabled_countries}, share: {test.percentage:P2}, variants: {test.variants?.Count ?? 0}"));
        if (test.variants is null) return;
        if (test.variants.Count == 0)
        {
            Button(line, "Assign", () => ABTesting.Assign(test.test_id, 0, null));
            return;
        }

        PushButton expand = Button(line, "+");
        SceneObject variants = Column(List, "variants");
        variants.SetActive(false);
        expand.Clicked = () =>
        {
            variants.SetActive(!variants.IsActive);
            expand.Value = variants.IsActive ? "-" : "+";
        };
        foreach (AppConfigABTestVariant? variant in test.variants)
        {
            if (variant is null) continue;
            SceneObject row = Line(variants, isRow: true);
            Label(row, $"    Variant {variant.variant_id}");
            Button(row, "Assign", () => ABTesting.Assign(test.test_id, variant.variant_id, variant.parameters));
        }
    }
}
