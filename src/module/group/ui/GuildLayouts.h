/*
 * Describes the guild's pages and dialogs as markup, laid out for the 960 by 640 stage of
 * GroupCfg. Positions count from the enclosing View or Box, so moving a content box moves all that
 * is in it. Later siblings lie above earlier ones, which is why back comes first. Code reaches a
 * part by its var, so a changed var has to be changed there as well. The content box of each
 * centred dialog depends on its panel's size: in CreateGroupUI 98 + 764 / 2 = 480, the middle of
 * the stage, so a new width needs a new x.
 */
#pragma once

// The layouts of the guild's pages and dialogs, for `GuildPage`.
// clang-format off
namespace game {

// The entries of tabsPositionX and tabsWidths belong together in pairs, six of each, so the text
// behind group_allgrouptitle has to supply six labels. Each tab ends 2 before the next: 120 + 188
// = 308, and the next starts at 310. The last ends at 770 + 98 = 868, which leaves btn_help free
// at 885. The KivRankTab tag must match the name under which group() registers the component. The
// height of board, the y of footer and the x of btn_create are not fixed here. emptyTxt starts
// hidden, so code has to show it.
constexpr auto AllGroupUI = R"xml(<View>
  <Image var="back" skin="Cmbottombk"/>
  <Image var="board" skin="Cminputbk" y="82" width="940"/>
  <Box var="header" y="42">
    <KivRankTab var="tab_btn" skin="Cmtabrank" labels="{group_allgrouptitle}" selectedIndex="2" itemHeight="42"
      labelSize="22" labelMargin="4,0,18,0" tabsPositionX="120,310,450,570,670,770" tabsWidths="188,138,118,98,98,98"/>
    <Button var="btn_help" skin="CPublic_btn_help" x="885" autoSize="false"/>
  </Box>
  <Label var="emptyTxt" text="{group_currNoGroup}" width="960" height="60" size="28" align="center" visible="false"/>
  <Box var="footer">
    <Image var="strip" skin="CPublic_bk_topLine" height="54"/>
    <Label var="helpTxt" x="20" width="740" height="54" size="22" color="0xFFEA97"/>
    <Button var="btn_create" skin="Cmredbtn" label="{group_createGroup}" y="3" width="160" height="48"/>
  </Box>
  <Button var="btn_close" skin="Cmreturnbtn" label="{group_return}" labelSize="26" labelMargin="34,0,4,0" x="5" y="3" autoSize="false"/>
</View>)xml";

// The left column repeats every 46: captions from 20 to 100, values from 106 to 282, where the
// buttons for renaming and points begin. Edges are shared, so a change to one part affects others:
// gonggaoTxt ends at 354 + 208 = 562, as does the member box at 110 + 452, and the strip below
// starts at 568. On the right, 335 + 612 and 20 + 927 both give 947. btn_edit lies on top of
// gonggaoTxt and must stay after it to be seen and tapped. tab_mainTitle and btn_quit have no
// labels here, so code has to supply them.
constexpr auto MyGroupUI = R"xml(<View>
  <Image var="back" skin="Cmbottombk"/>
  <Box var="content">
    <Label skin="Cmlabelbk" text="{group_bangpai}" x="20" y="70" width="80" height="40" align="center" color="0xFFEA97"/>
    <Label var="bangpaiTxt" x="106" y="70" width="176" height="40"/>
    <Label skin="Cmlabelbk" text="{group_bangzhu}" x="20" y="116" width="80" height="40" align="center" color="0xFFEA97"/>
    <Label var="bangzhuTxt" x="106" y="116" width="176" height="40"/>
    <Label skin="Cmlabelbk" text="{group_dengji}" x="20" y="162" width="80" height="40" align="center" color="0xFFEA97"/>
    <Label var="dengjiTxt" x="106" y="162" width="176" height="40"/>
    <Label skin="Cmlabelbk" text="{group_jifen}" x="20" y="208" width="80" height="40" align="center" color="0xFFEA97"/>
    <Label var="jifenTxt" x="106" y="208" width="176" height="40"/>
    <Label skin="Cmlabelbk" text="{group_renshu}" x="20" y="254" width="80" height="40" align="center" color="0xFFEA97"/>
    <Label var="renshuTxt" x="106" y="254" width="176" height="40"/>
    <Button var="btn_nameEdit" name="rename" skin="Cmeditbtn" x="282" y="70" autoSize="false"/>
    <Button var="btn_jifen" name="points" skin="CPublic_btn_LvUP" x="282" y="162" autoSize="false"/>
    <Tab var="tab_info" skin="Cmtab" labels="{group_gonggao},{group_jieshao}" x="20" y="310" itemWidth="90" itemHeight="42" gap="2"/>
    <Button var="btn_fafuli" skin="Cmsmallbluebtn" label="{group_fafuli}" x="216" y="310" width="106" height="40" labelSize="22"/>
    <Label var="gonggaoTxt" skin="Cminputbk" x="20" y="354" width="302" height="208" size="18" wordWrap="true"/>
    <Button var="btn_edit" name="edit" skin="Cmeditbtn" x="278" y="518" autoSize="false"/>
    <Button var="btn_help" skin="CPublic_btn_help" x="740" y="10" autoSize="false"/>
    <Button var="btn_chakan" name="others" skin="Cmothersbtn" x="795" y="10" autoSize="false"/>
    <Button var="otherT" label="{group_othergroup}" x="837" y="10" width="108" height="40" labelColors="0xFFEA97"/>
    <Tab var="tab_mainTitle" skin="Cmtab" x="340" y="66" itemWidth="140" itemHeight="44" gap="4" labelSize="26"/>
    <Box var="box_member" x="335" y="110">
      <Image skin="Cminputbk" width="612" height="452"/>
    </Box>
    <Image skin="Cminputbk" x="20" y="568" width="927" height="66"/>
    <Label var="paimingTxt" x="34" y="568" width="606" height="66" size="22" color="0xFFEA97"/>
    <Button var="btn_email" skin="Cmbluebtn" label="{group_allianceMail}" x="654" y="576" width="140" height="50"/>
    <Button var="btn_quit" skin="Cmredbtn" x="803" y="576" width="135" height="50"/>
  </Box>
  <Button var="btn_close" skin="Cmreturnbtn" label="{group_return}" labelSize="26" labelMargin="34,0,4,0" x="5" y="3" autoSize="false"/>
</View>)xml";

// The rows on the left have the same pitch of 46 as in MyGroupUI, but start at 80, since the title
// fills the top down to 62. The introduction ends at 324 + 248 = 572, level with the member box at
// 80 + 492, and btn_shenqing follows at 581 with its right edge at 812 + 135 = 947, that of the
// box. The three headings start at 16, 196 and 376 within the box; a list placed in it needs the
// same columns to line up with them. The button that leaves is btn_return here, not btn_close as
// on the other pages.
constexpr auto GroupInfoUI = R"xml(<View>
  <Image var="back" skin="Cmbottombk"/>
  <Box var="content">
    <Label var="titleTxt" skin="Cmtitlebk" y="4" height="58" size="28" align="center" color="0xFFEA97"/>
    <Label skin="Cmlabelbk" text="{group_bangzhu}" x="20" y="80" width="80" height="40" align="center" color="0xFFEA97"/>
    <Label var="bangzhuTxt" x="106" y="80" width="176" height="40"/>
    <Label skin="Cmlabelbk" text="{group_dengji}" x="20" y="126" width="80" height="40" align="center" color="0xFFEA97"/>
    <Label var="dengjiTxt" x="106" y="126" width="176" height="40"/>
    <Label skin="Cmlabelbk" text="{group_paiming}" x="20" y="172" width="80" height="40" align="center" color="0xFFEA97"/>
    <Label var="paimingTxt" x="106" y="172" width="176" height="40"/>
    <Label skin="Cmlabelbk" text="{group_jifen}" x="20" y="218" width="80" height="40" align="center" color="0xFFEA97"/>
    <Label var="jifenTxt" x="106" y="218" width="176" height="40"/>
    <Tab var="tab_info" skin="Cmtab" labels="{group_jieshao}" x="20" y="280" itemWidth="90" itemHeight="42"/>
    <Label var="jieshaoTxt" skin="Cminputbk" x="20" y="324" width="302" height="248" size="20" wordWrap="true"/>
    <Box var="box_member" x="335" y="80">
      <Image skin="Cminputbk" width="612" height="492"/>
      <Label var="chengyuanT" text="{group_chengyuan}" x="16" width="150" height="44" color="0xFFEA97"/>
      <Label var="zhiwuT" text="{group_zhiwu}" x="196" width="150" height="44" color="0xFFEA97"/>
      <Label var="gongxianT" text="{group_gongxian}" x="376" width="200" height="44" color="0xFFEA97"/>
    </Box>
    <Button var="btn_shenqing" skin="Cmredbtn" label="{group_shenqing}" x="812" y="581" width="135" height="50"/>
  </Box>
  <Button var="btn_return" skin="Cmreturnbtn" label="{group_return}" labelSize="26" labelMargin="34,0,4,0" x="5" y="3" autoSize="false"/>
</View>)xml";

/** The dialog that founds a guild. */
constexpr auto CreateGroupUI = R"xml(<View>
  <Image var="back" skin="Cmsheet"/>
  <Box var="content" x="98" y="92">
    <Image skin="Cmtextbk" width="764" height="455"/>
    <Label var="titleTxt" skin="Cmtitlebk" text="{group_createGroup}" x="222" y="18" width="320" height="62" size="30" align="center" color="0xFFEA97"/>
    <Image skin="CLine_white" x="40" y="92" width="684"/>
    <Label skin="Cmlabelbk" text="{grop_bangpaiName}" x="60" y="120" width="160" height="48" align="center"/>
    <TextInput var="nameTxt" skin="Cminputbk" x="240" y="120" width="360" height="48" size="26" maxChars="7"/>
    <Label skin="Cmlabelbk" text="{group_requestTiaojian}:" x="60" y="200" width="160" height="48" align="center"/>
    <Label var="conditionTxt" x="240" y="200" width="490" height="48" isHtml="true"/>
    <Label skin="Cmlabelbk" text="{group_requestHuafei}:" x="60" y="280" width="160" height="48" align="center"/>
    <Image skin="Cmyuanbaoicon" x="240" y="284"/><Label var="cost0" x="284" y="280" width="110" height="48"/>
    <Image skin="Cmtongqianicon" x="400" y="284"/><Label var="cost1" x="444" y="280" width="110" height="48"/>
    <Image skin="Cmfoodicon" x="560" y="284"/><Label var="cost2" x="604" y="280" width="110" height="48"/>
    <Button var="btn_ok" skin="Cmredbtn" label="{group_queding}" x="422" y="371" width="140" height="54" labelSize="28"/>
    <Button var="btn_cancel" skin="Cmbluebtn" label="{group_quxiao}" x="202" y="371" width="140" height="54" labelSize="28"/>
  </Box>
</View>)xml";

/** The dialog that renames the guild. */
constexpr auto ModifyGroupNameUI = R"xml(<View>
  <Image var="back" skin="Cmsheet"/>
  <Box var="content" x="98" y="102">
    <Image skin="Cmtextbk" width="764" height="435"/>
    <Label var="titleTxt" skin="Cmtitlebk" text="{group_rename}" x="222" y="18" width="320" height="62" size="30" align="center" color="0xFFEA97"/>
    <Image skin="CLine_white" x="40" y="92" width="684"/>
    <Label skin="Cmlabelbk" text="{group_newName}" x="60" y="140" width="260" height="48" align="center"/>
    <TextInput var="nameTxt" skin="Cminputbk" x="340" y="140" width="360" height="48" size="26" maxChars="7"/>
    <Label skin="Cmlabelbk" text="{group_requestHuafei}:" x="60" y="230" width="260" height="48" align="center"/>
    <Image skin="Cmyuanbaoicon" x="340" y="234"/><Label var="costTxt" x="384" y="230" width="200" height="48"/>
    <Button var="btn_ok" skin="Cmredbtn" label="{group_queding}" x="422" y="351" width="140" height="54" labelSize="28"/>
    <Button var="btn_cancel" skin="Cmbluebtn" label="{group_quxiao}" x="202" y="351" width="140" height="54" labelSize="28"/>
  </Box>
</View>)xml";

/** The dialog that edits the bulletin or the introduction. */
constexpr auto InfoEditDialogUI = R"xml(<View>
  <Image var="back" skin="Cmsheet"/>
  <Box var="content" x="160" y="110">
    <Image skin="Cmtextbk" width="640" height="420"/>
    <Label var="titleTxt" skin="Cmtitlebk" text="" x="160" y="18" width="320" height="62" size="30" align="center" color="0xFFEA97"/>
    <Image skin="CLine_white" x="40" y="92" width="560"/>
    <TextInput var="gonggaoTxt" skin="Cminputbk" x="40" y="110" width="560" height="205" size="20" wordWrap="true" multiline="true" maxChars="135"/>
    <Button var="btn_ok" skin="Cmredbtn" label="{group_queding}" x="360" y="336" width="140" height="54" labelSize="28"/>
    <Button var="btn_cancel" skin="Cmbluebtn" label="{group_quxiao}" x="140" y="336" width="140" height="54" labelSize="28"/>
  </Box>
</View>)xml";

/** The dialog for an application's message. */
constexpr auto ApplyUI = R"xml(<View>
  <Image var="back" skin="Cmsheet"/>
  <Box var="content" x="180" y="145">
    <Image skin="Cmtextbk" width="600" height="350"/>
    <Label var="titleTxt" skin="Cmtitlebk" text="{group_shenqingTitle}" x="140" y="18" width="320" height="62" size="30" align="center" color="0xFFEA97"/>
    <Image skin="CLine_white" x="40" y="92" width="520"/>
    <TextInput var="applyDes" skin="Cminputbk" text="{group_applicationHint}" x="40" y="112" width="520" height="130" size="25" wordWrap="true" multiline="true" maxChars="25"/>
    <Button var="btn_ok" skin="Cmredbtn" label="{group_queding}" x="340" y="266" width="140" height="54" labelSize="28"/>
    <Button var="btn_cancel" skin="Cmbluebtn" label="{group_quxiao}" x="120" y="266" width="140" height="54" labelSize="28"/>
  </Box>
</View>)xml";

// Unlike the centred dialogs this fills the stage, with a panel from 56 to 632 and a return button
// outside content. The recipient is a Label, so the player cannot change it; only the title and
// the text are inputs, limited to 10 and 200 characters, and only the text takes several lines.
// Both inputs and btn_send end at the same right edge, 205 + 695 = 760 + 140 = 900. The text ends
// at 220 + 320 = 540, which leaves 20 above the bottom row. costTxt is empty until code fills it,
// and has to fit into 540 before the button begins.
constexpr auto GroupEmailUI = R"xml(<View>
  <Image var="back" skin="Cmbottombk"/>
  <Box var="content">
    <Image skin="Cmtextbk" x="20" y="56" width="920" height="576"/>
    <Label skin="Cmlabelbk" text="{group_shoujian}" x="60" y="90" width="130" height="48" align="center"/>
    <Label text="{group_shoujianRen}" x="210" y="90" width="400" height="48"/>
    <Label skin="Cmlabelbk" text="{group_titleT}" x="60" y="155" width="130" height="48" align="center"/>
    <TextInput var="titleTxt" skin="Cminputbk" x="205" y="155" width="695" height="48" maxChars="10"/>
    <Label skin="Cmlabelbk" text="{group_neirong}" x="60" y="220" width="130" height="48" align="center"/>
    <TextInput var="contentTxt" skin="Cminputbk" x="205" y="220" width="695" height="320" wordWrap="true" multiline="true" maxChars="200"/>
    <Label var="costTxt" x="205" y="560" width="540" height="54" size="22" color="0xFFEA97"/>
    <Button var="btn_send" skin="Cmredbtn" label="{group_send}" x="760" y="560" width="140" height="54" labelSize="28"/>
  </Box>
  <Button var="btn_close" skin="Cmreturnbtn" label="{group_return}" labelSize="26" labelMargin="34,0,4,0" x="5" y="3" autoSize="false"/>
</View>)xml";

/** The panel that spends the guild's points. The page around it stays usable. */
constexpr auto jifenUI = R"xml(<View>
  <Box var="content" x="120" y="75">
    <Image skin="Cmtextbk" width="720" height="490"/>
    <Label skin="Cmtitlebk" text="{group_jifenbuy}" x="40" y="18" width="300" height="62" size="30" align="center" color="0xFFEA97"/>
    <Label text="{group_bangpaijifen}" x="400" y="26" width="120" height="48" color="0xFFEA97"/>
    <Label var="pointsTxt" x="520" y="26" width="160" height="48"/>
    <Box var="window" x="55" y="96">
      <Box var="page">
        <Image var="room" skin="Cmsheet" alpha="0" width="610"/>
        <RadioGroup var="options" skin="Cmradiobtn" labelSize="28"/>
      </Box>
    </Box>
    <Button var="btn_ok" skin="Cmredbtn" label="{group_queding}" x="400" y="410" width="140" height="54" labelSize="28"/>
    <Button var="btn_cancel" skin="Cmbluebtn" label="{group_quxiao}" x="180" y="410" width="140" height="54" labelSize="28"/>
  </Box>
</View>)xml";

/** The activities tab: its title, and the pane in which incense is offered. */
constexpr auto ShangXiangUI = R"xml(<View>
  <Label var="titleTxt" width="600" height="42" isHtml="true" align="center" size="26" color="0xFFEA97"/>
  <Box var="pane" y="44">
    <Box var="picture" x="20" y="6"/>
    <Image skin="CLine_white" x="20" y="164" width="560"/>
    <RadioGroup var="kinds" skin="Cmradiobtn" labels="{group_shangxiangSelect}" labelSize="34" x="40" y="186" gap="10"/>
    <Button var="btn_fanhui" skin="Cmbluebtn" label="{group_return}" x="150" y="344" width="130" height="50"/>
    <Button var="btn_queding" skin="Cmredbtn" label="{group_queding}" x="320" y="344" width="130" height="50"/>
  </Box>
</View>)xml";

}
// clang-format on
