using System.Globalization;
using Quillotar;
using static Mollips.DebugTab;
using static Quillotar.Utils.Debug.Console.ConsoleControls;

namespace Mollips;

/// <content>Which A/B test the player belongs to.</content>
public sealed partial class MollipsDebugTab
{
    TextField testID = null!, variantID = null!;
    Text statusTextABTest = null!, messageTextABTest = null!;

    public void GetABTestInfo()
    {
        ABTestingWrapper.TryGetABTestData(out int test, out int variant);
        testID.Value = test.ToString(CultureInfo.InvariantCulture);
        variantID.Value = variant.ToString(CultureInfo.InvariantCulture);
        Tell($"ABTest info refreshed. Time: {Time.LocalNow.ToString("T", CultureInfo.CurrentCulture)}", Green);
    }

    public void SetABTestInfo()
    {
        if (!int.TryParse(testID.Value, CultureInfo.InvariantCulture, out int test)
            || !int.TryParse(variantID.Value, CultureInfo.InvariantCulture, out int variant))
        {
            Tell("One or more inputs could not be parsed into numbers.", Red);
            return;
        }

        // What another variant was told must not pass for this one's.
        ABTesting.Assign(test, variant, parameters: null);
        ABTestingWrapper.Debug_SetData(test, variant);
        Tell("ABTest info set successfully.", Green);
    }

    void AddABTestPage()
    {
        SceneObject page = TabObjects[(int)ButtonType.ABTest], line = Line(page, isRow: true);
        statusTextABTest = Label(line);
        testID = Field(line, "Test id", maxLength: 10, width: 120);
        variantID = Field(line, "Variant id", maxLength: 10, width: 120);
        Button(line, "Get", GetABTestInfo);
        testID.Next = variantID;
        variantID.Entered = Button(line, "Set", SetABTestInfo).Press;
        messageTextABTest = Label(page);
    }

    void Tell(string message, Colour colour)
    {
        (messageTextABTest.Value, messageTextABTest.Colour) = (message, colour);
        ShowABTestState();
    }

    void ShowABTestState() => statusTextABTest.Value = "ABTesting state: " + ABTesting.state switch
    {
        ABTesting.STATE_DISABLED => "Disabled",
        ABTesting.STATE_INITIALIZING => "Initializing",
        ABTesting.STATE_ENABLED => "Enabled",
        _ => "State Not Defined",
    };
}
